/*
 * Saved teams, called presets, are tested from the editor's preset tab: saving, naming, loading
 * and buying room for more. ToPresets opens that tab with a team of two heroes and a boar and with
 * a chosen number of gems. Several tests hold the line, so that repeated clicks fall while the
 * first request is still unanswered, and then count the requests or the gems spent.
 */
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class PresetTests : EditorTest
{
    List<UITeamItem> Presets => Editor.presetRoot!.Node.GetAllDown<UITeamItem>();

    void ToPresets(int gems = 0)
    {
        Game.Given(player => player.With(WENNA).With(BOAR).With(GameThing.GameGemCurrency, gems));
        Home();
        Edit(WENNA, BRANN, Owned(BOAR));
        Tab("preset");
    }

    void AskForAnother()
    {
        // Scrolls to the end of the list, where the unlock button is.
        Editor.presetView!.SetDragAmount(0, 1, bars: true);
        Game.Step(5);
        Game.Click("btnUnlock");
        UntilDialog("StoreRefreshConfirmation");
    }

    /// <summary>
    /// Works on the second preset, which must have been saved before, as the edit button of an
    /// empty one is disabled.
    /// </summary>
    void Name(string name)
    {
        Tap(Presets[1].btnEdit!.Node);
        UntilDialog("PresetTeamSet");
        Tap(The<GameDialogPresetTeamSet>().input.Node);
        Game.Hand.Type(name);
        Game.Click("btnOK");
        Game.UntilAnswered();
        UntilScreen("BattlePveEditTeam");
    }

    [Fact]
    public void A_team_is_saved_named_and_loaded_after_a_restart()
    {
        ToPresets();
        Assert.False(Presets[1].btnLoad!.Enabled || Presets[1].btnEdit!.Enabled);
        Game.Line.Hold(MSG_SAVE_PRESET_TEAM_REQ);
        Tap(Presets[1].btnSave!.Node);
        Tap(Presets[1].btnSave!.Node);
        Tap(Presets[0].btnSave!.Node);
        Game.Step(20);
        Game.Line.Release();
        Game.UntilAnswered();
        UntilScreen("BattlePveEditTeam");
        // Three taps give two requests: the second tap on the same preset is swallowed while its
        // save is pending, but another preset may be saved meanwhile.
        Assert.Equal(2, Game.Line.Count(MSG_SAVE_PRESET_TEAM_REQ));
        Assert.True(Presets[0].btnLoad!.Enabled);

        // The refused name must leave the default "Company 2" in place.
        Game.Line.Refuse(MSG_SAVE_PRESET_TEAM_REQ, ErrorCode.INCOMPLETE_REQUEST);
        Name("Guards");
        Assert.Equal("Company 2", Presets[1].teamName!.Text);
        Name("[b]Old #guard");
        // The markup tag, the space and the hash are stripped from the typed name.
        Assert.Equal("Oldguard", Presets[1].teamName!.Text);

        Game.Restart();
        UntilScreen("Manor");
        Edit(SORREL);
        Tab("preset");
        Assert.Equal(["Company 1", "Oldguard", "Company 3", "Company 4", "Company 5"], Presets.Select(preset => preset.teamName!.Text));
        Tap(Presets[1].btnLoad!.Node);
        Assert.Equal(("Wenna Brann", "Boar"), (Heroes, Troops));

        // A used hero is left out on loading, but the preset keeps her: once the list is empty
        // again, the same preset brings both back.
        Team.Used = [WENNA];
        Tap(Presets[1].btnLoad!.Node);
        Assert.Equal("Brann", Heroes);
        Team.Used = [];
        Tap(Presets[1].btnLoad!.Node);
        Assert.Equal("Wenna Brann", Heroes);
    }

    [Fact]
    public void The_sixth_costs_a_hundred_gems_once()
    {
        ToPresets(gems: 1000);
        var gems = Player.gemCurrency;
        AskForAnother();
        Assert.Equal("100", The<GameDialogStoreRefreshConfirmation>().labelCost!.Text);
        Game.Line.Hold(MSG_UNLCOK_TEAM_PRESET_REQ);
        // The place is worked out once, so the second click lands on the same spot even if the
        // dialog has reacted to the first.
        var confirm = Ui.Testing.UiHost.CentreOf(The<GameDialogStoreRefreshConfirmation>().buttonConfirm!.Node);
        Game.Hand.Click(confirm);
        Game.Hand.Click(confirm);
        Game.Step(20);
        Game.Line.Release();
        Game.UntilAnswered();
        UntilScreen("BattlePveEditTeam");

        // Five presets became six for a single payment of 100, in spite of two clicks.
        Assert.Equal((6, gems - 100), (Presets.Count, Player.gemCurrency));
        AskForAnother();
        Assert.Equal("200", The<GameDialogStoreRefreshConfirmation>().labelCost!.Text);
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void Too_few_gems_change_nothing()
    {
        ToPresets();
        // One gem short of the price of 100, so the client must not even send the request.
        Player.gemCurrency = 99;
        AskForAnother();
        Game.Hand.Click(Ui.Testing.UiHost.CentreOf(The<GameDialogStoreRefreshConfirmation>().buttonConfirm!.Node));
        Game.UntilAnswered();
        Assert.Equal((5, 0), (Presets.Count, Game.Line.Count(MSG_UNLCOK_TEAM_PRESET_REQ)));
    }
}
