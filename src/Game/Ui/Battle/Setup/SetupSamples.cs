/*
 * Builds three sample set-up screens. Each sample method opens its named screen under the given
 * root, sets or hides a few parts by hand, and lets LineUp put a 3D group on the screen's picture.
 * The models come from the fixed lists here, not from a provider's campaign info.
 */
using System.Collections.Immutable;
using Quarnel.Ui.Testing;

namespace Quarnel;

/// <summary>The looks at a battle before it, with a line-up on their stages.</summary>
static class SetupSamples
{
    static readonly ImmutableArray<string> FOES = ["RIG_tc0001_Leader", "RIG_tc0007_Leader", "RIG_ivo", "RIG_tc0201_Leader"];
    static readonly ImmutableArray<string> OWN = ["RIG_hc0012", "RIG_hc0014", "RIG_maren", "RIG_wenna"];

    static readonly ImmutableArray<string> RUNES = ["icon_rune_hearth", "icon_rune_edge", "icon_rune_well"];

    [Sample(Figures = true)]
    static void BattlePveSetup(Node root)
    {
        var screen = SampleRows.Open("screen BattlePveSetup", root).Get<GameScreenBattlePveSetup>()!;
        UIUtility.SetImage(screen.regionBg, "map_page_1");
        LineUp(screen.previewTexture!, FOES, isPlayer: false);
    }

    [Sample(Figures = true)]
    static void RolSetup(Node root)
    {
        var screen = SampleRows.Open("screen RolSetup", root).Get<GameScreenRolSetup>()!;
        screen.updateRoot.Active = false;
        // Zip stops at the shorter side: with more than three pictures the rest keep what they
        // show, with fewer the last runes go unused.
        foreach (var (rune, picture) in RUNES.Zip(screen.dropRuneIcons!.Node.GetAllDown<Picture>())) UIUtility.SetImage(picture, rune);
        LineUp(screen.previewTexture!, FOES, isPlayer: false);
    }

    [Sample(Figures = true)]
    static void BattlePvpSetup(Node root)
    {
        var screen = SampleRows.Open("screen BattlePvpSetup", root).Get<GameScreenBattlePvpSetup>()!;
        UIUtility.SetImage(screen.refreshIcon, HeroMgr.GetElementResourceIcon(Element.FIRE));
        LineUp(screen.defenseTeamView!, OWN, isPlayer: true);
    }

    static void LineUp(Picture stage, ImmutableArray<string> models, bool isPlayer)
    {
        var group = stage.Node.Add<UI3DHeroGroup>();
        // No selection handler is passed, so selecting a stage brings up no tip from here.
        group.Init(stage, null, isPlayer);
        // The model's place in the list is its third value, and the fourth alternates: four models
        // get 0, 1, 0, 1.
        group.SetModel([.. models.Select(static (model, i) => new HeroGroupViewer.HeroInfo(model, "", i, i % 2))]);
    }
}
