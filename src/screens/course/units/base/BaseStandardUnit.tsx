import { createRef, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { ReadonlyCover } from '#/components/ui/ReadonlyCover';
import { ScrollView } from '#/components/ui/ScrollView';
import { BaseUnit } from './BaseUnit';

/** The page of most exercises: a body that scrolls, below what a page of items shows above it, and a footer that stays. */
export abstract class BaseStandardUnit<Data, Answer, State = object> extends BaseUnit<Data, Answer, State> {
  protected readonly scroll = createRef<ScrollView>();

  /** What stays in view above all that scrolls. */
  protected _renderFixedTop(): ReactNode {
    return null;
  }
  protected abstract _renderBody(): ReactNode;
  /** What follows the body and is never covered. */
  protected _renderBelowBody(): ReactNode {
    return null;
  }
  protected _renderFooter(): ReactNode {
    return null;
  }

  /** Whether the body can only be looked at. What stands above and below it stays in use. */
  protected get isCovered() {
    return this.isReadonly && this.supportOverallReadonly && !this.isSpokenOrReadingUnit;
  }

  override render() {
    const below = this._renderBelowBody();
    return (
      <View style={styles.unit}>
        {this._renderFixedTop()}
        <ScrollView ref={this.scroll} style={styles.unit} contentContainerStyle={styles.page}>
          {this.props.renderMultiTop?.()}
          <ReadonlyCover readonly={this.isCovered} style={!below && styles.body}>
            {this._renderBody()}
          </ReadonlyCover>
          {below}
        </ScrollView>
        <View style={styles.footer}>{this._renderFooter()}</View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  unit: { flex: 1 },
  page: { flexGrow: 1, padding: 15 },
  body: { flexGrow: 1 },
  footer: { marginBottom: 5 },
});
