namespace Quarnel;

/// <summary>State behind a static face that points into one player's game. A restart forgets it, or the old game would stay in memory.</summary>
interface IEndsWithGame;
