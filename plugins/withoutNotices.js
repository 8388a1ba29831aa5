const { withEntitlementsPlist } = require('expo/config-plugins');

/** Apps that may get notices can't be signed with a free developer's account. */
module.exports = (config) =>
  withEntitlementsPlist(config, (project) => {
    delete project.modResults['aps-environment'];
    return project;
  });
