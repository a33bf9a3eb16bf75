/*
 * Stands SSR heroes and troops from the chest's hero loot in two 3D groups, one picture for each
 * kind. ShowPreviews picks the units, and Preview makes a viewer and places each unit through
 * Stand; Aim then sets the camera. DropPreviews undoes all of it and must run before ShowPreviews
 * is called again, since the viewer fields are simply overwritten. Positions, angles and scales
 * come from the configuration, with the numbers here as defaults.
 */
using System.Collections.Immutable;

namespace Quarnel;

// The rarest units of the week stand beside the chest.
public sealed partial class GameDialogMysteryChest
{
    /// <summary>A number that stands unless the configuration has another.</summary>
    readonly record struct Tunable(string Key, float Usual)
    {
        /// <summary>
        /// Looked up on each read, so a changed configuration takes effect with the next preview
        /// built.
        /// </summary>
        public float Value => GameCore.Configuration.GetFloat(Key, Usual);
    }

    readonly record struct Slot(Tunable Angle, Tunable X, Tunable Y, Tunable Z);

    /// <summary>
    /// The index is the unit's place in its group, counted from 0 for heroes and troops alike. Keys
    /// are looked up exactly as spelt here, so altering a letter drops the configured value and
    /// brings back the usual one.
    /// </summary>
    static readonly ImmutableArray<Slot> SLOTS =
    [
        new(new("MysteryChestFirstHeroRotateAngle", -35), new("MysteryChestFirstHeroXPosition", -1.41f),
            new("MysteryChestFirstHeroYPositionForHero", -0.15f), new("MysteryChestFirstHeroZPosition", -0.84f)),
        new(new("MysteryChestSecondHeroRotateAngle", -25), new("MysteryChestSecondHeroXPosition", 0),
            new("MysteryChestSecondHeroYPosition", 0), new("MysteryChestSecondHeroZPosition", 0)),
        new(new("MysteryChestThirdHeroRotateAngle", -15), new("MysteryChestThirdHeroXPosition", 1.72f),
            new("MysteryChestThirdHeroYPosition", 0), new("MysteryChestThirdHeroZPosition", 0.03f)),
        new(new("MysteryChestFouthHeroRotateAngle", -5), new("MysteryChestFouthHeroXPosition", -2.68f),
            new("MysteryChestFouthHeroYPosition", 0), new("MysteryChestFouthHeroZPosition", -1.28f)),
        new(new("MysteryChestFifthHeroRotateAngle", 5), new("MysteryChestFifthHeroXPosition", -3.88f),
            new("MysteryChestFifthHeroYPosition", 0), new("MysteryChestFifthHeroZPosition", -2.29f)),
    ];

    /// <summary>
    /// Used in place of the first slot's Y when a troop stands there.
    /// </summary>
    static Tunable FirstTroopHeight => new("MysteryChestFirstHeroYPositionForTroop", -0.43f);
    static Tunable HeroScale => new("MysteryChestHeroScale", 1);
    static Tunable TroopScale => new("MysteryChestTroopScale", 0.8f);

    public UI3DHeroGroup? m_defense3dPreview, m_troopPreview;
    /// <summary>
    /// Counts each kind by itself: 2 allows two heroes and two troops. Places beyond the slots get
    /// no position of their own.
    /// </summary>
    public int showHeroCount = 2;
    HeroGroupViewer? m_heroGroupViewer, m_troopGroupViewer;

    static UIBattlePlayerHeroInfo Stand(HeroDef unit, int place)
    {
        var isHero = unit.unitClass == UnitClass.HERO;
        var info = new UIBattlePlayerHeroInfo
        {
            model = unit.GetModel(0, 0, 0), troopModel = unit.SoldierPrefab, unitType = unit.type, unitClass = unit.unitClass,
            useLocalScale = true, localScale = new((isHero ? HeroScale : TroopScale).Value),
            row = 1, column = place, useLocalPosition = true,
        };
        // Place 5 and above have no slot, so such a unit goes out with its scale but without a
        // slot's angle and position.
        if (place >= SLOTS.Length) return info;
        var slot = SLOTS[place];
        // By default a troop at place 0 stands at -0.43 and a hero there at -0.15; at place 1 both
        // use the slot's 0.
        var height = place == 0 && !isHero ? FirstTroopHeight : slot.Y;
        info.rotate = slot.Angle.Value;
        info.localPosition = new(slot.X.Value, height.Value, slot.Z.Value);
        return info;
    }

    /// <summary>
    /// Does nothing without a camera, which is the case when Preview returned null.
    /// </summary>
    static void Aim(Camera? camera, Tunable x, Tunable y, Tunable z, Tunable pitch, float yaw, float roll)
    {
        camera?.Node.LocalPosition = new(x.Value, y.Value, z.Value);
        camera?.Node.LocalAngles = new(pitch.Value, yaw, roll);
    }

    void ShowPreviews()
    {
        if (m_mysteryChestData is not { } chest) return;
        var drops = new List<ResEndNode>();
        LootMgr.Instance.GetPossibleLootItems(chest.heroLoot, drops);
        // A drop whose name has no HeroDef falls out at OfType, and a unit of another rarity at
        // Where. Nothing is sorted, so the loot's own order decides who is among the first
        // showHeroCount.
        List<HeroDef> rarest = [.. drops.Select(static drop => HeroMgr.GetDef(drop.name)).OfType<HeroDef>().Where(static unit => unit.rarity == Rarity.SSR)];
        // The hero group stands at x 500 and the troop group at 600, apart from each other and
        // from the chest stages at 800 and 900.
        m_heroGroupViewer = Preview(m_defense3dPreview, rarest, UnitClass.HERO, new(500, 0, 0));
        Aim(m_heroGroupViewer?.camera, new("MysteryChestPreviewerCameraXPositionForHero", -0.93f),
            new("MysteryChestPreviewerCameraYPositionForHero", 2.13f), new("MysteryChestPreviewerCameraZPositionForHero", 7.94f),
            new("MysteryChestPreviewerCameraXRotateForHero", 5.5f), yaw: 180, roll: 0);
        m_troopGroupViewer = Preview(m_troopPreview, rarest, UnitClass.TROOP, new(600, 0, 0));
        Aim(m_troopGroupViewer?.camera, new("MysteryChestPreviewerCameraXPositionForTroop", -1.25f),
            new("MysteryChestPreviewerCameraYPositionForTroop", 1.97f), new("MysteryChestPreviewerCameraZPositionForTroop", 7.73f),
            new("MysteryChestPreviewerCameraXRotateForTroop", 5.15f), yaw: 175.5f, roll: -0.72f);
    }

    HeroGroupViewer? Preview(UI3DHeroGroup? picture, List<HeroDef> rarest, UnitClass kind, Vector3 place)
    {
        var units = rarest.Where(unit => unit.unitClass == kind).Take(showHeroCount).ToList();
        // The viewer is created last, so none is left over when there is no picture or no unit.
        // The picture is then not shown either.
        if (picture is null || units.Count == 0 || HeroGroupViewer.CreateInstance() is not { } viewer) return null;
        viewer.Node.LocalPosition = place;
        picture.Show(true);
        picture.SetModel([.. units.Select(static (unit, slot) => Stand(unit, slot).ToGroupViewerInfo())], viewer);
        return viewer;
    }

    void DropPreviews()
    {
        // ShowPreviews runs after a delay; without the cancelling it could build viewers once the
        // view is gone, or build them twice.
        CancelCalls(nameof(ShowPreviews));
        Drop(m_defense3dPreview, m_heroGroupViewer);
        Drop(m_troopPreview, m_troopGroupViewer);
        m_heroGroupViewer = null;
        m_troopGroupViewer = null;

        static void Drop(UI3DHeroGroup? picture, HeroGroupViewer? viewer)
        {
            picture.Show(false);
            // The picture lets go of the texture before the viewer is destroyed.
            picture?.uiPreviewTexture?.MainTexture = null;
            if (viewer != null) Node.Destroy(viewer.Node);
        }
    }
}
