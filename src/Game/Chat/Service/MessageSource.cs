/*
 * Sorts messages by where they belong; Player is zero, the default.
 */
namespace Quarnel;

public enum MessageSource { Player, Alliance, World, TV }
