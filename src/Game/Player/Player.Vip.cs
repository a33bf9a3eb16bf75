namespace Quarnel;

public sealed partial class Player
{
    int m_userVipLevel, m_gmPurchaseValue, m_activeGiftTag;

    public event Action<int, int>? onUserVIPLevelChanged;
    public event Action<int, int>? onGmPurchaseValueChanged;
    public event Action<int, int>? onActiveGiftTagChanged;

    /// <summary>0 leaves the mark away from the player's lines in the chat.</summary>
    public int VipChatDisplayTag { get; set; }

    public int UserVipLevel
    {
        get => m_userVipLevel;
        set
        {
            if (!VIPManager.Enable || value == m_userVipLevel) return;
            var previous = m_userVipLevel;
            m_userVipLevel = m_idNameMapping.userVip = value;
            onUserVIPLevelChanged?.Invoke(previous, value);
        }
    }

    /// <summary>What counts towards the next VIP level.</summary>
    public int GmPurchaseValue { get => m_gmPurchaseValue; set => Change(ref m_gmPurchaseValue, value, onGmPurchaseValueChanged); }

    /// <summary>A bit for each VIP level whose gift is claimed.</summary>
    public int ActiveVipGiftTag { get => m_activeGiftTag; set => Change(ref m_activeGiftTag, value, onActiveGiftTagChanged); }

    public bool CheckVipGiftTag(int userVipLevel) => (m_activeGiftTag & 1 << userVipLevel) != 0;

    static void Change(ref int field, int value, Action<int, int>? changed)
    {
        if (value == field) return;
        var previous = field;
        field = value;
        changed?.Invoke(previous, value);
    }
}
