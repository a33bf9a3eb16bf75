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
    static void MapPrototype(Node root) => OpenPrototype(root, MapPrototypeCore.State.Free);

    [Sample(Figures = true)]
    static void MapPrototypeWin(Node root) => OpenPrototype(root, MapPrototypeCore.State.Win);

    /// <summary>The gallery's backdrop would hide the scene.</summary>
    static void OpenPrototype(Node root, MapPrototypeCore.State state)
    {
        foreach (var picture in root.GetAllDown<Picture>()) picture.Node.Active = false;
        MapPrototypeScene.Open(root, state);
    }
}
