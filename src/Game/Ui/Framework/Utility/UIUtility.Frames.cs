/*
 * Chooses and sets the frames, block masks and level backgrounds that tell a unit's rarity, class
 * and element. Rarity frames get their sprite name from the rarity's definition and go through
 * SetFrame to the node's Sprite. The setters that give a bool use it to say whether there was
 * something to work on, so most missing nodes or definitions do not throw. The atlas for showing
 * and hiding frames is shared state, taken from the first sprite that has one.
 */
namespace Quarnel;

public static partial class UIUtility
{
    public const string SQUARE_BLOCK_SPR = "Square_Frame_Back";
    public const string DIAMOND_BLOCK_SPR = "Character_Frame_Backing";

    sealed partial class Shared { public Atlas? s_frameSpriteAltas; }

    /// <summary>The frame for the rarity of a unit or artifact; empty when there is none of that id.</summary>
    public static string GetRartiyFrameName(string? id, bool isShard = false)
    {
        if (HeroMgr.GetDef(id ?? "") is { } unit && HeroMgr.GetRarityDef(unit.rarity) is { } ofUnit)
        {
            // A shard has its own frame whatever the class, so this comes before the class is
            // looked at.
            if (isShard) return ofUnit.frameShard;
            if (unit.unitClass is UnitClass.STRUCTURE or UnitClass.SPELL) return ofUnit.frameSquare;
            // A unit of another class falls through to the artifact lookup below, and gets an
            // empty name if that finds nothing.
            if (unit.unitClass is UnitClass.HERO or UnitClass.TROOP) return ofUnit.frameDiamond;
        }
        return ArtifactMgr.GetArtifactDef(id ?? "") is { } artifact ? HeroMgr.GetRarityDef(artifact.rarity)?.frameSquare ?? "" : "";
    }

    /// <summary>
    /// False when the rarity has no definition, the node is null or it has no Sprite.
    /// </summary>
    public static bool SetRarityFrame(Node? transform, Rarity rarity, HeroRarityDef.FrameType frameType) =>
        HeroMgr.GetRarityDef(rarity) is { } def && SetFrame(transform, def.GetFrameName(frameType));

    public static bool SetRarityFrame(Node? transform, Rarity rarity, UnitClass unitClass) =>
        HeroMgr.GetRarityDef(rarity) is { } def && SetFrame(transform, def.GetFrameName(unitClass));

    public static bool SetHeroFrameImage(Node? transform, string? heroId = null, Rarity rarity = Rarity.N, bool isPeek = false)
    {
        if (transform == null)
        {
            Log.Warn("Failted to SetHeroFrameImage: transform is null when try to set \"\"!");
            return false;
        }
        // The corners are hidden only once the diamond frame is set. The result is true either
        // way, so false tells of nothing but a null node.
        if (!SetRarityFrame(transform, rarity, HeroRarityDef.FrameType.Diamond)) return true;
        if (transform.Child("corner_left") is { } left) left.Active = false;
        if (transform.Child("corner_right") is { } right) right.Active = false;
        return true;
    }

    /// <summary>Shows or hides a frame by giving it its atlas or taking it away.</summary>
    public static bool SetFrameSprite(Sprite? frameSprite, bool work)
    {
        if (frameSprite == null) return false;
        // Kept apart from the sprite, because hiding sets the sprite's own atlas to null and
        // showing it again needs one from somewhere. The first sprite with an atlas provides it
        // for all later calls, so the frames have to share one atlas.
        var atlas = S.s_frameSpriteAltas.OrNone() ?? (S.s_frameSpriteAltas = frameSprite.Atlas.OrNone());
        // Hiding needs no atlas; showing without one fails and leaves the sprite as it was.
        if (work && atlas is null) return false;
        frameSprite.Atlas = work ? atlas : null;
        return true;
    }

    public static void SetUnitBlockMask(Sprite? mask, UnitClass unitClass)
    {
        // Square for structures, spells and artifacts, diamond for heroes and troops; with another
        // class the mask keeps its image.
        if (unitClass is UnitClass.STRUCTURE or UnitClass.SPELL or UnitClass.ARTIFACT) SetImage(mask, SQUARE_BLOCK_SPR);
        else if (unitClass is UnitClass.HERO or UnitClass.TROOP) SetImage(mask, DIAMOND_BLOCK_SPR);
    }

    /// <summary>Colours the ground behind a level by the unit's element.</summary>
    public static void SetLevelBg(Sprite? bg, Element element)
    {
        (string Top, string Bottom)? colours = element switch
        {
            Element.FIRE => ("f2293cFF", "f48d88FF"),
            Element.WATER => ("0067ffFF", "74e7ffFF"),
            Element.AIR => ("55687bFF", "cde2ffFF"),
            Element.EARTH => ("00fc24FF", "a3f3ccFF"),
            Element.VOID => ("3F0058FF", "C74FFBFF"),
            _ => null,
        };
        // An element without colours leaves the gradient that was there, so a background used
        // again may still show the last unit's.
        if (bg != null && colours is var (top, bottom)) bg.Gradient = new(QUtility.ToColor(top), QUtility.ToColor(bottom));
    }

    static bool SetFrame(Node? transform, string frame)
    {
        // A null node fails silently, while a node without a Sprite is logged as an error.
        if (transform == null) return false;
        if (transform.Get<Sprite>() is { } sprite) return SetSprite(sprite, frame);
        Log.Error("can not find sprite");
        return false;
    }
}
