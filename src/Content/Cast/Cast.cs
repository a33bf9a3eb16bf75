namespace Quarnel.Content;

/// <summary>Everybody who can be drawn, one file each. A figure is a list of parts with colours and sizes.</summary>
public static partial class Cast
{
    // the five elements: the clear colour for signs and trims, a quieter one for cloth
    internal const string EMBER = "#DB5A33", TIDE = "#3E93C4", GROVE = "#6FA043", DAWN = "#F0C24B", DUSK = "#8A5CC2";
    const string EMBER_CLOTH = "#B34A2E", TIDE_CLOTH = "#2F7298", GROVE_CLOTH = "#5E8438", DAWN_CLOTH = "#D8A83E", DUSK_CLOTH = "#68489A";

    const string BRASS = "#D9A441", LEATHER = "#7A4A2E", DARK_LEATHER = "#4A2E2A", WOOD = "#8A5A36", RAW_WOOD = "#CBB692";
    const string STRAW = "#CFA552", IRON = "#6F788A", LINEN = "#D3C2A0", BONE = "#E2D5B8", SOOT = "#3A3038", HEMP = "#C4A06A";

    internal static Paint Metal(string colour, float gloss = .6f) => Paint.Of(colour, 1, gloss);
    static Paint Glow(string colour, float strength = .8f) => Paint.Of(colour, 0, .6f, strength);

    /// <summary>Becomes the colour of the figure's side.</summary>
    static Paint Team => Paint.Of("#3F6FB5", 0, .2f, 0, 1);
}
