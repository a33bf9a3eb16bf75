/*
 * Holds a rarity's icon, frame names and frame colour, and picks a frame by shape or by class.
 */
namespace Quarnel;

public sealed partial class HeroRarityDef
{
    public enum FrameType { Diamond, Square, Octa, Shard }

    public string icon = "", frameDiamond = "", frameSquare = "", frameOcta = "", frameShard = "";

    public string GetFrameName(FrameType type) => type switch
    {
        FrameType.Diamond => frameDiamond,
        FrameType.Square => frameSquare,
        FrameType.Octa => frameOcta,
        FrameType.Shard => frameShard,
        _ => "",
    };

    /// <summary>
    /// Every class but heroes and troops gets the square frame, UC_NONE included.
    /// </summary>
    public string GetFrameName(UnitClass uc) => uc is UnitClass.HERO or UnitClass.TROOP ? frameDiamond : frameSquare;

    public Vector4 framColor;
}
