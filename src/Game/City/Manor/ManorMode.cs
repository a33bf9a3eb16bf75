/*
 * Tells a manor request whether to manage or to visit.
 */
namespace Quarnel;

public enum ManorMode { Manage, Visit }
