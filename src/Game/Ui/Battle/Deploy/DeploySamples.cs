/*
 * Builds deploy cards, portraits, buttons, energy effects and field marks from fixed data, so that
 * each can be pictured without playing up to it. Each method marked Sample receives a root node
 * and hangs its layout there. Maren and Ability supply the shared hero data. FieldMarks differs:
 * its marks stand in the world, and a camera draws them into a picture under the root.
 */
using Quarnel.Ui.Testing;
using static Quarnel.SampleBoard;

namespace Quarnel;

/// <summary>What a deploy can show, filled for its picture.</summary>
static class DeploySamples
{
    /// <summary>
    /// Each read builds a new object. The card writes slots and hero ids into the abilities it is
    /// given, so samples must not share one.
    /// </summary>
    static UIArmyAbilityInfo Maren => new()
    {
        name = HeroMgr.GetDef("Hero_Maren")!.DisplayName,
        Icon = MAREN,
        level = 12,
        starRating = 3,
        power = 2640,
        heroProfession = "Tide Hero",
        description = "She keeps the well, and the well keeps her.",
        isPlayer = true,
        abilitys = [Ability("icon_stat_health", "It mends the one who is worst off."), Ability("icon_stat_defense", "Her row stands firm.")],
    };

    [Sample]
    static void DeployCard(Node root)
    {
        var card = Make("GameScreenDeployNew", root).Get<GameScreenDeployNew>()!.playerHeroInfo;
        card.Show(true);
        // Without a provider, dragging the card locks nothing, and the awakening button depends on
        // the combat record alone.
        card.SetContent(Maren, null);
    }

    [Sample]
    static void DeployPortraits(Node root)
    {
        var row = Make("GameScreenCombatDeploy", root).Get<GameScreenCombatDeploy>()!.playerArmy!;
        string[] icons = [BRANN, MAREN, SORREL];
        row.CreateHeros([.. icons.Select(static icon => new UIBattlePlayerHeroInfo { id = icon, Icon = icon, starRating = 2 })]);
        // Kept in a local because another read of Maren would give a new hero without the ability
        // set below.
        var maren = Maren;
        maren.ability = new() { abilityName = "COMBAT/BTN_HEALING", desc = "COMBAT/BOSS_REWARD_DESC", abilityLevel = 3, abilityEnergyCost = 3 };
        row.HandleHeroSelect(MAREN, maren, pressed: true);
    }

    [Sample]
    static void DefenderButtons(Node root) => Layouts.Make<GameScreenDefenderDeploy>(root);

    /// <summary>Its flights take two seconds: look at them with "--at".</summary>
    [Sample]
    static void Energy(Node root)
    {
        var board = Layouts.Make("SampleEnergy", root);
        var grid = board.GetDown<UIEnergyGrid>()!;
        // Total must be set before the current energy, since UpdateCurrent stops at the first
        // inactive cell. With ten to a cell, 50 turns on five cells if the layout has them.
        grid.Total = 50;
        // The cells receive 25, 15, 5, -5 and -15: two full, one half and two empty. The half
        // cell's sprite is filled to 0.545, midway between 0.15 and 0.94.
        grid.UpdateCurrent(25, fillEffect: false);
        var pop = grid.items[1].Add<UIEnergyGridFillEffect>();
        // Shrinks from 1.5 to 1, the scale that the effect restores when it is destroyed, so the
        // end shows no jump.
        pop.scaleCurve = static t => 1.5f - t / 2;
        pop.alphaCurve = static t => 1 - t;

        var flow = board.GetDown<UIEnergyFlowEffect>()!;
        // The index spreads the sparks: 0 strays to one side, 1 keeps to the line and 2 strays to
        // the other. The sine is 1 at half time, where the offset is a full particleOffsetScale,
        // and returns to about 0 at the end.
        foreach (var (i, spark) in flow.Node.GetAllDown<Sprite>().Index())
            flow.particles.Add(new() { sprite = spark, offsetY = t => (i - 1) * MathF.Sin(t * MathF.PI) });
    }

    /// <summary>A path, a beam and an arrow, on land that was made of a height map.</summary>
    [Sample]
    static void FieldMarks(Node root)
    {
        // X and Z are minus half of the size set below, 40 by 28, to centre the land.
        var land = new Node("Land") { Position = new(-20, -1, -14) }.Add<HeightMap>();
        land.size = new(40, 1, 28);
        land.heights = new float[,] { { 0, 0.5f, 0 }, { 0.5f, 1, 0.5f }, { 0, 0.5f, 0 } };
        land.materialTemplate.Set(Property.COLOUR, new Vector4(0.3f, 0.42f, 0.22f, 1));
        var converter = land.Node.Add<TerrainConverter>();
        converter.m_terrain = land;
        converter.ConvertToMesh();

        Vector3[] way = [new(14, 0, -8), new(-4, 0, -8), new(-4, 0, -1)];
        GamePath.Create(isPlayer: true)!.Set(way, GamePath.EndStyle.Flanking, GamePath.Relation.Advantage, 0);
        GameProjectile.Create(isPlayer: true)!.Set(new(14, 0, 2), new(-14, 0, 2), GameProjectile.Relation.Equal, fadeIn: false);
        GameArrow.Create(isPlayer: false)!.Set(new(-10, 0, 8), new(10, 0, 8));

        var camera = new Node("Camera") { Position = new(0, 26, 18) }.Add<Camera>();
        camera.Node.LookAt(Vector3.Zero);
        // The camera draws into this target, which the picture in the sample's layout then shows.
        camera.Target = new(1280, 720);
        Layouts.Make("SampleField", root).Get<Picture>()!.MainTexture = camera.Target;
    }

    static UIHeroAbilityInfo Ability(string icon, string detail) =>
        new() { icon = icon, displayName = "COMBAT/BTN_HEALING", level = 3, detail = detail };
}
