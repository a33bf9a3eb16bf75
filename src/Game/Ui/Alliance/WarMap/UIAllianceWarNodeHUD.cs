namespace Quarnel;

/// <summary>Hangs over a place on the Heath and tells who holds it, and how strong he is.</summary>
public sealed class UIAllianceWarNodeHUD : Component
{
    public Label? labelPower;
    public Picture? playerIcon, playerFrameIcon;
    public Sprite? bg;

    /// <summary>Null when there is no interface to hang it in.</summary>
    public static UIAllianceWarNodeHUD? Create(Node node)
    {
        if (CombatHudRoot.go is not { } root) return null;
        var plate = Layouts.Make<UIAllianceWarNodeHUD>(root);
        plate.Node.Add<Follow>().Target = node;
        return plate;
    }

    public void SetHudInfo(UIAllianceWarNodeBaseInfo nodeInfo)
    {
        labelPower.Write(UIUtility.NumFormat(nodeInfo.teamPower));
        UIUtility.SetImage(playerIcon, nodeInfo.playerIcon);
        UIUtility.SetTexture(playerFrameIcon, nodeInfo.playerFrameIcon);
        bg?.SpriteName = nodeInfo.isFriend ? "bg_gradient_blue" : "bg_gradient_red";
    }

    public void Show()
    {
        Node.Active = true;
        Node.Get<Follow>()?.UpdateNow();
    }

    public void Hide() => Node.Active = false;
}
