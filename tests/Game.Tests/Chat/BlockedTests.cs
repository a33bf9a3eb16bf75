/*
 * Follows a blocked player from the saved list to the dialog and out again: the entry is given
 * before the city loads, removed by a click, and then looked for in the dialog, in PlayerMgr,
 * after a new login and in the request that went to the server.
 */
namespace Quarnel.Tests;

public sealed class BlockedTests : GameTest
{
    [Fact]
    public void A_blocked_player_stands_in_the_list_until_he_is_to_be_heard_again()
    {
        Game.Given(player => player.Data.blackInfoList.Add(new() { userId = "77", userName = "Hob Weaver", portrait = "portrait_maren", portraitFrame = "frame_player_townsfolk" }));
        Game.ToCity();
        GameDialogChatOptions.Open();
        Game.Until(() => GameUI.IsIdle && GameUI.GetCurDialogName() == "ChatOptions");
        Game.Step(30);
        Game.Click("btnBlackList");
        Game.Step(5);
        Assert.Equal("Hob Weaver", Game.Text("UserName"));

        Game.Click("btnRemove");
        Game.UntilAnswered();
        Assert.False(Game.Hand.Has("btnRemove"));
        Assert.True(Game.Hand.Has("nobody"));
        Assert.False(PlayerMgr.Instance.HasBlocked("77"));
        Game.AssertSameAfterLogin();
        Assert.Equal("77", Game.Line.Last<MsgRemoveBlockPlayerReq>(MessageId.MSG_BLACK_REMOVE_PLAYER_REQ).removeBlockUserId);
    }
}
