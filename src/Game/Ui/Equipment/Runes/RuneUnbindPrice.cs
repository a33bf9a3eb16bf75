namespace Quarnel;

/// <summary>What it costs to set a rune free: a ticket if the player has one, else gold.</summary>
readonly record struct RuneUnbindPrice(bool IsTicket, int Amount, bool CanPay)
{
    public static string Ticket => GameCore.Configuration.Get("RuneUnbindTicketName", "RuneUnbindTicket");

    public string Icon => IsTicket ? UIUtility.GetRuneUnbindTicketIcon() : UIUtility.GetGoldIcon();

    public static RuneUnbindPrice Now()
    {
        var player = PlayerMgr.GetLocalPlayer();
        if (player?.GetItem(Ticket)?.number >= 1) return new(IsTicket: true, 1, CanPay: true);
        var gold = (int)(VIPManager.GetRuneUnbindDiscount() * GameCore.Configuration.GetInt("RuneUnbindCost", 450000));
        return new(IsTicket: false, gold, player?.GetResource(ResourceType.ResGoldCurrency) >= gold);
    }
}
