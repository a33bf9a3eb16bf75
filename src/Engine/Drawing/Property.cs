using System.Collections.Immutable;

namespace Quarnel.Engine;

/// <summary>Numbers of the material properties that the window reads; all others are the game's own.</summary>
public static class Property
{
    public const int PICTURE = 1;       // "_MainTex"
    public const int COLOUR = 2;        // times the painted colour
    public const int TINT = 3;          // colour of team places, before the dye; on unlit surfaces times the colour
    public const int DYE = 4;           // colour of team places
    public const int BRIGHTNESS = 5;    // glow added, 0 = none
    public const int DESATURATION = 6;  // 1 = grey
    public const int DECAY = 7;         // 1 = crumbled away
    public const int CLIP_START = 8;    // on the baked timeline, in seconds
    public const int CLIP_END = 9;
    public const int CLIP_OFFSET = 10;
    public const int CLIP_SPEED = 11;
    public const int FRAME = 12;        // cell of a sheet, row by row from the top left
    public const int SHEET = 13;        // columns and rows of a sheet
    public const int DETAIL = 14;       // above 0 a painted surface is stone, with so many grains a metre
    public const int TILING = 15;       // how often an unlit picture repeats, across and down
    public const int SLIDE = 16;        // how far it has slid across and down, in pictures
    public const int OUTLINE = 17;      // colour round an outlined figure
    public const int MASK = 18;         // a picture whose alpha cuts a masked widget
    public const int RED = 19;          // colours of a dyed place
    public const int GREEN = 20;
    public const int BLUE = 21;

    internal static readonly ImmutableArray<string> NAMES =
    [
        "", "_MainTex", "_Color", "_TintColor", "_Dye", "_Brightness", "_Desatura", "_Decay",
        "_AnimStart", "_AnimEnd", "_AnimOff", "_Speed", "_Frame", "_Sheet", "_Detail", "_Tiling", "_UOffset",
        "_OutlineColor", "_Mask", "_RedChannel", "_GreenChannel", "_BlueChannel",
    ];
}
