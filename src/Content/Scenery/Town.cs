namespace Quarnel.Content;

/// <summary>The fifteen buildings of the city, one for each type of the protocol.</summary>
/// <remarks>Each faces the viewer and stands on y = 0. Bare wood means: not open yet.</remarks>
public static partial class Town
{
    static readonly Paint PLASTER = "#E9DABA", PALE = "#CFC6C4", OAK = "#7A4E30";
}
