namespace Quarnel;

/// <summary>What a player has done with whom or what, for whoever counts it.</summary>
/// <param name="Id">Of the item, stop, mode, hero or awakening that it was done with.</param>
/// <param name="Level">Its stars, rank or score; for a match 1 is a victory.</param>
/// <param name="IsWhole">The rune completes its set; the draw was free.</param>
public readonly record struct Deed(string Id = "", int Level = 0, int Count = 1, bool IsWhole = false);
