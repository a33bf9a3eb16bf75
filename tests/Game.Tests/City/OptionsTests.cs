/*
 * Tests the options dialog: what takes effect at once, what is kept, what is taken back and what
 * the realm refuses. Open leads through the player centre to the dialog, after Home unless the
 * test has been there already. Tests then move bars or click switches and compare the dialog, the
 * running game and, after NextEvening, what has lasted. Time zones and outside accounts have tests
 * of their own, as both need an answer from elsewhere before the dialog changes.
 */
namespace Quarnel.Tests;

public sealed class OptionsTests : TownTest
{
    [Fact]
    public void What_is_set_holds_at_once_and_the_next_evening()
    {
        var dialog = Open();
        Assert.False(dialog.btnOkay!.Enabled);
        Game.Click("musicBar");         // in its middle
        dialog.qualityBar!.Value = 0;
        Game.Click("BuildingName");
        Game.Click("EnemyDeployTargetLines");
        Assert.Equal(0.5f, BackgroundMusicMgr.Volume, 0.01f);
        // The button to save was off when the dialog opened and comes on with the first change.
        Assert.Equal(("[8D8D8DFF](50%)", true), (dialog.musicPercent!.Text, dialog.btnOkay.Enabled));
        Game.Click("btnSettingsClose");

        // The values were never saved by btnOkay here: closing the dialog has to do it.
        NextEvening(() =>
        {
            Assert.Equal(0.5f, BackgroundMusicMgr.Volume, 0.01f);
            Assert.Equal((false, false, GameQualities.QualityLevel.Low), (Options.BuildingName, Options.EnemyDeployTargetLines, GameQualities.Level));
        });
    }

    [Fact]
    public void Bars_at_their_very_start_have_their_labels_too()
    {
        Home();
        (Options.MusicVolume, GameQualities.Level) = (0, GameQualities.QualityLevel.Low);
        // No bar is moved after this, so the labels must be filled by opening alone, even for a
        // volume of 0 and the lowest quality.
        var dialog = Open(isHome: true);
        Assert.Equal(("[8D8D8DFF](0%)", "[8D8D8DFF](100%)", "[8D8D8DFF](low)", false),
            (dialog.musicPercent!.Text, dialog.soundEffectPercent!.Text, dialog.qualityLabel!.Text, dialog.btnOkay!.Enabled));
    }

    [Fact]
    public void Never_mind_takes_everything_back_that_was_not_kept()
    {
        var dialog = Open();
        var quality = GameQualities.Level;
        dialog.musicBar!.Value = 0.5f;
        // Splits the test in two: the music volume before it is kept, all that is changed after it
        // is only tried out.
        Game.Click("btnOkay");
        dialog.soundEffectBar!.Value = 0.2f;
        dialog.qualityBar!.Value = 0;
        Game.Click("HideHeroStatsFromPublic");
        Game.Click("BuildingName");
        var screen = GameUI.CurrentScreen!;
        var place = ClientContext.Instance.GetStackTopType();
        // Takes back the four later changes and must leave the player on the same screen and at
        // the same place in the stack.
        Game.Click("btnUndo");
        UntilScreen(screen);
        Assert.Equal((screen, place), (GameUI.CurrentScreen, ClientContext.Instance.GetStackTopType()));
        Assert.Equal((1, false, true, quality), (SoundListener.Volume, Options.HideHeroStatsFromPublic, Options.BuildingName, GameQualities.Level));
        Assert.Equal(0.5f, Options.MusicVolume);        // it was kept before
    }

    [Fact]
    public void What_the_realm_does_not_keep_is_as_it_was()
    {
        Open();
        // With this the changes take effect at first and fall back to full volume and shown names
        // once the refusal has arrived.
        Game.Line.Refuse(MessageId.MSG_USER_OPTION_SETTINGS_CHANGE_REQ, ErrorCode.SYSTEM);
        Game.Click("musicBar");
        Game.Click("BuildingName");
        Game.Click("btnSettingsClose");
        Game.UntilAnswered();
        Assert.Equal((1, true), (BackgroundMusicMgr.Volume, Options.BuildingName));
    }

    [Fact]
    public void Leaving_for_another_dialog_loses_nothing()
    {
        Open().musicBar!.Value = 0.25f;
        // Leaves the dialog by another door than its close button; the volume must be saved on
        // this way too.
        Game.Click("btnNotificationSetting");
        UntilDialog("NotificationOption");
        NextEvening(() => Assert.Equal(0.25f, Options.MusicVolume));
    }

    [Fact]
    public void The_credits_roll_and_lead_back_to_where_they_were_opened()
    {
        Game.Given(static player => player.AtStop("C1_E5"));
        BuiltinConfig.Decide("CreditListPlayTime", "2");
        var credits = Open().btnCredit!;
        // Scrolls to the far end first, so that the button for the credits lies in view and can be
        // hit.
        credits.Node.GetUp<ScrollView>()!.SetDragAmount(0, 1, bars: true);
        Game.Step(10);
        Game.Hand.Click(credits.Node);
        UntilScreen("Credit");
        Assert.NotEmpty(World.Root.GetAllDown<UICreditItem>());
        // Nothing is clicked here: the credits run out after their play time and go back by
        // themselves.
        UntilScreen("PlayerCenter");
    }

    [Fact]
    public void A_time_zone_is_granted_by_the_realm_and_shows_again()
    {
        var dialog = Open();
        Game.Click("btnTimeZone");
        Game.Step(5);
        Game.Hand.Press(Key.Escape);
        Game.Step(60);
        // Escape closes only the list of zones, not the dialog around it.
        Assert.Equal((false, true), (dialog.timeZoneListPanel!.Active, GameUI.IsDialogOpened("Options")));
        Game.Click("btnTimeZone");
        Game.Step(5);
        var row = World.Root.GetAllDown<UITimeZoneItem>()[1];
        Game.Hand.Click(row.Node);
        Assert.Equal((row.labelName!.Text, false), (dialog.timeZoneValue!.Text, dialog.timeZoneListPanel!.Active));
        Game.Click("BuildingName");
        Assert.True(dialog.btnOkay!.Enabled);       // a new zone does not keep what follows from being saved
        Game.Click("btnSettingsClose");
        UntilDialog("Prompt");
        Game.Click("buttonNo");         // he goes on without the restart
        UntilScreen("PlayerCenter");
        Game.Click("btnBack");
        Game.Until(() => Game.Line.Count(MessageId.MSG_PLAYER_DATA_REQ) == 2);
        Game.AssertSameAfterLogin();

        // The zone is kept in seconds, with an hour added in summer time: -5 hours are -18000, or
        // -14400 in summer.
        var zone = -5 * 3600 + (QUtility.IsUseDST() ? 3600 : 0);
        NextEvening(() => Assert.Equal(zone, Options.TimeZone));
    }

    [Theory]
    [InlineData(null)]
    [InlineData(-5)]
    public void The_hour_of_summer_time_moves_the_players_day_in_the_running_game_and_in_the_realm(int? chosen)
    {
        var begin = World.Time.Begin;
        // Looks at the same day in twelve months. If none has summer time there is no change to
        // wait for.
        Assert.SkipUnless(Enumerable.Range(0, 12).Any(month => TimeZoneInfo.Local.IsDaylightSavingTime(begin.AddMonths(month))), "It never begins where this machine is.");
        while (!TimeZoneInfo.Local.IsDaylightSavingTime(begin) || TimeZoneInfo.Local.IsDaylightSavingTime(begin.AddHours(-1))) begin = begin.AddHours(1);
        // The loop has gone on by the hour to the first one in summer time whose hour before was
        // not. Half an hour earlier, the game begins just ahead of the change, and the 45 minutes
        // passed below carry it across.
        World.Time.Begin = begin.AddMinutes(-30);
        Home();
        // A zone the player has chosen must follow the change as well as the one he has without
        // choosing; the restart lets the game come up with it.
        if (chosen is { } hours)
        {
            PlayerMessage.SendPlayerUpdateTimeZoneReq(hours * QUtility.ONE_HOUR_SECOND);
            Game.UntilAnswered();
            Game.Restart();
        }
        var (hour, server, zone) = (QUtility.UserNow, QUtility.ServerNow, ZoneInRealm());

        Game.Pass(TimeSpan.FromMinutes(45));
        Game.Until(() => ZoneInRealm() != zone);
        Game.UntilAnswered();
        // The server's clock has gone on by some 45 minutes, so its whole hours are 0. The
        // player's has gained the summer hour too, about 1:45, so his are 1.
        Assert.Equal((zone + QUtility.ONE_HOUR_SECOND, 0, 1), (ZoneInRealm(), (QUtility.ServerNow - server).Hours, (QUtility.UserNow - hour).Hours));

        int ZoneInRealm()
        {
            var known = 0;
            // Change is used only to read here: the action copies the zone out and alters nothing.
            Game.Realm.Change(Player.m_userId!, turn => known = turn.Player.Zone);
            return known;
        }
    }

    [Fact]
    public void An_outside_account_is_bound_and_only_a_clear_yes_lets_it_go()
    {
        BuiltinConfig.Decide("LoginFacebookEnabled", "true");
        Home();
        var account = new OutsideAccount(QAccount.Type.Facebook);
        QAccount.Register(account);
        var dialog = Open(isHome: true);
        var button = dialog.btnFaceBook!;
        Assert.Equal("btn_common_red", button.NormalSprite);

        button.OnClick.Raise();
        // The cover lies over the dialog from the click until the outside account answers, which
        // here happens only with Grant.
        Assert.True(dialog.connectingCover!.Active);
        account.Grant();
        Assert.Equal((false, "btn_common", "Connected"), (dialog.connectingCover.Active, button.NormalSprite, button.Node.GetDown<Label>(inactiveToo: true)!.Text));

        // The order counts. "buttonConfirm" leaves the account bound, so the second round can ask
        // again; "buttonNo" is the answer that lets it go and so comes last.
        foreach (var (answer, sprite) in new[] { ("buttonConfirm", "btn_common"), ("buttonNo", "btn_common_red") })
        {
            button.OnClick.Raise();
            UntilDialog("Prompt");
            Game.Click(answer);
            Game.Step(15);
            Assert.Equal(sprite, button.NormalSprite);
        }
    }

    [Fact]
    public void Options_that_make_no_sense_read_as_their_defaults()
    {
        Home();
        var stored = new UserSettings();
        foreach (var (key, value) in new[] { ("MusicVolume", "loud"), ("SoundEffectVolume", "0.5"), ("SoundsEffect", "FALSE") }) stored.settings.Add(new() { key = key, value = value });
        Options.LoadUserSettings(stored);
        // "loud" is no number, so the music is at its default of 1. "FALSE" is understood in
        // capitals and silences the sounds, although their volume was read as 0.5.
        Assert.Equal((1, 0), (Options.MusicVolume, SoundListener.Volume));
        Options.SoundsEffect = true;
        // The volume was kept while the sounds were off and returns with the switch.
        Assert.Equal(0.5f, SoundListener.Volume);
    }

    /// <summary>
    /// Pass true if Home has been called already, so that what the test set up after it is not
    /// disturbed by a second start.
    /// </summary>
    GameDialogOptions Open(bool isHome = false)
    {
        if (!isHome) Home();
        ToPlayerCentre();
        Game.Click("btnSettings");
        UntilDialog("Options");
        return The<GameDialogOptions>();
    }
}
