using Quarnel.Ui.Testing;

namespace Quarnel;

/// <summary>What no play reaches on the board, and the sketch of a map beside it.</summary>
static class BoardSamples
{
    [Sample]
    static void CampaignDifficulties(Node root)
    {
        var screen = Layouts.Make("CampaignDifficulties", root).Get<GameScreenCampaign>()!;
        screen.tabMgr!.SetLock("hell", true);
        screen.noticeNewElite.Show(true);
    }

    [Sample(Figures = true)]
    static void MapPrototype(Node root) => MapPrototypeScene.Open(root);

    [Sample(Figures = true)]
    static void MapPrototypeWin(Node root) => MapPrototypeScene.Open(root, MapPrototypeCore.State.Win);
}
