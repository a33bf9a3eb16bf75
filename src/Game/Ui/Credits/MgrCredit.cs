namespace Quarnel;

/// <summary>The screen "Credit".</summary>
public sealed class MgrCredit : Component
{
    public Button backBtn = null!;

    /// <summary>The player centre shows how often somebody has been where, so its numbers come anew.</summary>
    public static void Close()
    {
        ClientContext.Instance.SwitchOut(ContextNodeType.None);
        PlayerMessage.SendPlayerBehaviourInfoReq();
    }

    protected override void OnCreated() => backBtn.OnClick.Add(Close);
}
