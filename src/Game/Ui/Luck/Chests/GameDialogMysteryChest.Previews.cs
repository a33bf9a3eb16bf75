/*
 * Shows the SSR heroes and troops that the chest can give, each kind in its own HeroGroupViewer.
 * ShowPreviews gathers the units from the possible loot, Preview makes the viewer for one kind,
 * Stand works out each unit's place and Aim sets the camera. Scales, places and angles come from
 * the configuration, with the values here as fallbacks. DropPreviews undoes it all.
 */
using System.Collections.Immutable;

namespace Quarnel;

// The rarest units of the week stand beside the chest.
public sealed partial class GameDialogMysteryChest
{
    /// <summary>Where the units stand unless the configuration says otherwise.</summary>
    static readonly ImmutableArray<(string Name, float Angle, Vector3 Place)> SLOTS =
    [
        ("First", -35, new(-1.41f, 0, -0.84f)),
        ("Second", -25, new(0, 0, 0)),
        ("Third", -15, new(1.72f, 0, 0.03f)),
        ("Fouth", -5, new(-2.68f, 0, -1.28f)),
        ("Fifth", 5, new(-3.88f, 0, -2.29f)),
    ];

    public UI3DHeroGroup? m_defense3dPreview, m_troopPreview;
    /// <summary>
    /// The limit for each kind, so 2 allows two heroes and two troops.
    /// </summary>
    public int showHeroCount = 2;
    HeroGroupViewer? m_heroGroupViewer, m_troopGroupViewer;

    /// <summary>
    /// Keys are given without their common start: HeroScale is read as MysteryChestHeroScale.
    /// </summary>
    static float Setting(string key, float usual) => GameCore.Configuration.GetFloat("MysteryChest" + key, usual);

    static UIBattlePlayerHeroInfo Stand(HeroDef unit, int slot)
    {
        var isHero = unit.unitClass == UnitClass.HERO;
        var info = new UIBattlePlayerHeroInfo
        {
            model = unit.GetModel(0, 0, 0), troopModel = unit.SoldierPrefab, unitType = unit.type, unitClass = unit.unitClass,
            useLocalScale = true, localScale = new(isHero ? Setting("HeroScale", 1) : Setting("TroopScale", 0.8f)),
            row = 1, column = slot, useLocalPosition = true,
        };
        // SLOTS has five places; from slot 5 on, a unit keeps the default rotation and position of
        // its info.
        if (slot >= SLOTS.Length) return info;
        // The name becomes part of the configuration keys, so slot 3 reads
        // MysteryChestFouthHeroXPosition. Another spelling in SLOTS would read another key.
        var (name, angle, place) = SLOTS[slot];
        // The first slot has a separate height for heroes and for troops, so its Y in SLOTS is not
        // used; slot 1 reads SecondHeroYPosition and falls back to 0.
        var height = (slot, isHero) switch
        {
            (0, true) => Setting("FirstHeroYPositionForHero", -0.15f),
            (0, false) => Setting("FirstHeroYPositionForTroop", -0.43f),
            _ => Setting(name + "HeroYPosition", place.Y),
        };
        info.rotate = Setting(name + "HeroRotateAngle", angle);
        info.localPosition = new(Setting(name + "HeroXPosition", place.X), height, Setting(name + "HeroZPosition", place.Z));
        return info;
    }

    /// <summary>
    /// For the kind Hero, the X position is read from MysteryChestPreviewerCameraXPositionForHero.
    /// Of the angles only X can be configured; Y and Z stay as passed.
    /// </summary>
    static void Aim(Camera? camera, string kind, Vector3 place, Vector3 angles)
    {
        float Of(string what, float usual) => Setting($"PreviewerCamera{what}For{kind}", usual);
        camera?.Node.LocalPosition = new(Of("XPosition", place.X), Of("YPosition", place.Y), Of("ZPosition", place.Z));
        camera?.Node.LocalAngles = angles with { X = Of("XRotate", angles.X) };
    }

    void ShowPreviews()
    {
        if (m_mysteryChestData is not { } chest) return;
        var drops = new List<ResEndNode>();
        LootMgr.Instance.GetPossibleLootItems(chest.heroLoot, drops);
        // OfType also drops null results, so loot without a HeroDef is left out.
        List<HeroDef> rarest = [.. drops.Select(static drop => HeroMgr.GetDef(drop.name)).OfType<HeroDef>().Where(static unit => unit.rarity == Rarity.SSR)];
        // The two groups stand 100 units apart, at x 500 and 600, each with its own viewer and
        // camera.
        m_heroGroupViewer = Preview(m_defense3dPreview, rarest, UnitClass.HERO, new(500, 0, 0));
        Aim(m_heroGroupViewer?.camera, "Hero", new(-0.93f, 2.13f, 7.94f), new(5.5f, 180, 0));
        m_troopGroupViewer = Preview(m_troopPreview, rarest, UnitClass.TROOP, new(600, 0, 0));
        Aim(m_troopGroupViewer?.camera, "Troop", new(-1.25f, 1.97f, 7.73f), new(5.15f, 175.5f, -0.72f));
    }

    HeroGroupViewer? Preview(UI3DHeroGroup? picture, List<HeroDef> rarest, UnitClass kind, Vector3 place)
    {
        var units = rarest.Where(unit => unit.unitClass == kind).Take(showHeroCount).ToList();
        // The viewer is created by the last condition, so none is left over when there is no
        // picture or no unit to show.
        if (picture is null || units.Count == 0 || HeroGroupViewer.CreateInstance() is not { } viewer) return null;
        viewer.Node.LocalPosition = place;
        picture.Show(true);
        picture.SetModel([.. units.Select(static (unit, slot) => Stand(unit, slot).ToGroupViewerInfo())], viewer);
        return viewer;
    }

    void DropPreviews()
    {
        // A call still waiting would otherwise build the previews again after they were dropped.
        CancelCalls(nameof(ShowPreviews));
        Drop(m_defense3dPreview, m_heroGroupViewer);
        Drop(m_troopPreview, m_troopGroupViewer);
        m_heroGroupViewer = null;
        m_troopGroupViewer = null;

        static void Drop(UI3DHeroGroup? picture, HeroGroupViewer? viewer)
        {
            picture.Show(false);
            // The picture lets go of its texture before the viewer is destroyed. Either may be
            // null, if Preview found nothing to show.
            picture?.uiPreviewTexture?.MainTexture = null;
            if (viewer != null) Node.Destroy(viewer.Node);
        }
    }
}
