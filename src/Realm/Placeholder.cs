/*
 * Declares one static class without members; nothing here runs.
 */
namespace Quarnel.Realm;

static class Placeholder;
