namespace Quarnel.Tests;

/// <summary>A town and its devices, by real clicks.</summary>
public sealed class AccountJourneys : GameTest
{
    static GameDialogTransferShow Shown => GameUI.Objects!.Node.GetDown<GameDialogTransferShow>(inactiveToo: true)!;

    [Fact]
    public void A_code_opens_the_town_on_another_device()
    {
        Game.ToCity();
        var (town, name) = (QNetworkClient.Instance!.UserId, PlayerMgr.LocalPlayerName);
        var gold = PlayerMgr.GetLocalPlayer()!.GetResource(ResourceType.ResGoldCurrency);
        var code = ShowCode();
        Assert.Matches("^([2-9A-Z]{4} ){2}[2-9A-Z]{4}$", code);
        Assert.StartsWith("14", Shown.timeLabel.Text, StringComparison.Ordinal);

        var other = Game.Meet("bob");
        other.Do(() =>
        {
            TypeTransferCode(other, code.ToLowerInvariant());
            WaitFor(other, "ShowGamerInfo");
            Assert.Equal((name, gold.ToString()), (other.Text("gamerInfoName"), other.Text("gamerInfoGold")));
            other.Click("btnOk");
            other.Until(() => GameCore.Instance is null);
            other.UntilCity();
            other.UntilAnswered();
            Assert.Equal((town, name, true), (QNetworkClient.Instance!.UserId, PlayerMgr.LocalPlayerName, QAccount.IsSocialConnected));
            Assert.False(GameUI.IsAnyDialogOpened);

            TypeTransferCode(other, code);
            WaitFor(other, "MessageTop");
            Assert.Equal(UIUtility.GetLocal("TRANSFER/ERROR_CODE_CONTENT"), other.Text("labelContent"));
        });

        Game.Restart();         // the device that gave the code stays linked
        Assert.Equal(town, QNetworkClient.Instance!.UserId);
    }

    [Fact]
    public void Ones_own_code_is_known_and_a_wrong_one_opens_nothing()
    {
        Game.ToCity();
        var code = ShowCode();
        Game.Hand.Click(Shown.closeBtn.Node);
        foreach (var (typed, answer) in new[] { (code, "TRANSFER/ERROR_ALREADY_LINKED"), ("AAAA BBBB CCCC", "TRANSFER/ERROR_CODE_CONTENT") })
        {
            TypeTransferCode(Game, typed);
            WaitFor(Game, "MessageTop");
            Assert.Equal(UIUtility.GetLocal(answer), Game.Text("labelContent"));
            Game.Click("buttonConfirm");
            Game.Until(() => !GameUI.IsDialogOpened("MessageTop") && GameUI.IsIdle);
        }
    }

    [Fact]
    public void After_a_logout_both_towns_are_on_offer()
    {
        Game.ToCity();
        Game.UntilAnswered();
        var town = QNetworkClient.Instance!.UserId;
        QAccount.Logout();
        GameCore.Restart();
        Game.Until(() => GameCore.Instance is null);
        Game.Until(() => GameUI.GetCurDialogName() == "PerfectPrompt" && GameUI.IsIdle);
        Assert.NotEqual(town, QNetworkClient.Instance!.UserId);

        Game.Click("buttonNo");
        Game.Until(() => GameCore.Instance is null);
        Game.UntilCity();
        Assert.Equal(town, QNetworkClient.Instance!.UserId);
    }

    [Fact]
    public void A_lost_town_is_found_again_and_its_old_key_is_worth_nothing()
    {
        Game.ToCity();
        var town = QNetworkClient.Instance!.UserId;
        LocalAccount.Read(out _, out var oldKey);
        var other = Game.Meet("bob");
        var code = Game.Realm.Recover(town)!;
        other.Do(() =>
        {
            GameUI.OpenDialog("InputRecoverCode");
            WaitFor(other, "InputRecoverCode");
            Write("inputTransferCode", "no such code");
            other.Click("okBtn");
            other.UntilAnswered();
            Assert.Equal("InputRecoverCode", GameUI.GetCurDialogName());
            Write("inputTransferCode", code);
            other.Click("okBtn");
            WaitFor(other, "Message");
            other.Click("buttonConfirm");
            other.Until(() => GameCore.Instance is null);
            other.UntilCity();
            Assert.Equal(town, QNetworkClient.Instance!.UserId);
        });
        Assert.NotEqual("success", new GameClient(Game.Realm.Answer).Login(town, oldKey));
    }

    [Fact]
    public void A_word_brings_its_gift_once()
    {
        Game.ToCity();
        var gems = PlayerMgr.GetLocalPlayer()!.gemCurrency;
        Say("lantern");
        WaitFor(Game, "GameThingGains");
        Assert.Equal(gems + 50, PlayerMgr.GetLocalPlayer()!.gemCurrency);
        GameUI.CloseDialog("GameThingGains");
        Game.Until(() => !GameUI.IsAnyDialogOpened && GameUI.IsIdle);
        Say("LANTERN");
        Game.UntilAnswered();
        Assert.Equal(gems + 50, PlayerMgr.GetLocalPlayer()!.gemCurrency);
        Game.AssertSameAfterLogin();
    }

    void Say(string word)
    {
        GameUI.OpenDialog("InputPromoCode");
        WaitFor(Game, "InputPromoCode");
        Write("input", word);
        Game.Click("btnConfirm");
    }

    string ShowCode()
    {
        Game.UntilAnswered();
        GameUI.OpenDialog("Options", PlayerMgr.Instance);
        WaitFor(Game, "Options");
        Game.Hand.Drag("btnLogout", "btnNotificationSetting");
        Game.Step(30);
        Game.Click("btnLinkDevice");
        WaitForPrompt(Game, "TRANSFER/CONTENT");
        Game.Click("buttonConfirm");
        WaitForPrompt(Game, "TRANSFER/EQUIPMENT_CONTENT");
        Game.Click("buttonNo");
        Game.Until(() => GameUI.IsDialogOpened("ShowTransferCode") && Shown.transferCodeLabel.Text != "" && GameUI.IsIdle);
        return Shown.transferCodeLabel.Text;
    }

    static void TypeTransferCode(Game game, string code)
    {
        GameUI.OpenDialog("InputTransferCode");
        WaitFor(game, "InputTransferCode");
        Write("inputTransferCode", code);
        game.Click("okBtn");
    }

    static void Write(string field, string text)
    {
        Game.Hand.Click(field);
        Game.Hand.Press(Key.A, KeyMods.Control);
        Game.Hand.Type(text);
    }

    static void WaitForPrompt(Game game, string text) =>
        game.Until(() => GameUI.IsDialogOpened("Prompt") && GameUI.IsIdle && game.Text("labelContent") == UIUtility.GetLocal(text), frames: 300);

    static void WaitFor(Game game, string dialog) => game.Until(() => GameUI.IsDialogOpened(dialog) && GameUI.IsIdle, frames: 300);
}
