/*
 * Shows one world channel with its number and how crowded it is. ChatChannel fills the row through
 * SetContent and later moves the highlight with Mark. The crowd states are worked out from the
 * stored player count and two configured limits each time they are asked for.
 */
namespace Quarnel;

public sealed class UIChannelInfo
{
    public int channel;
    public int channelPlayer;
}

/// <summary>One table of the world's talk, and how full it is.</summary>
public sealed class UIChatChannelItem : Component
{
    public Label? channelValue;
    public Node? inThisChannel, inChannelBg;
    public Node? full, busy, idle;

    public int ChannelVal { get; private set; }
    public int ChannelPlayerVal { get; private set; }

    public bool InChannel => ChannelVal == PlayerMgr.GetLocalPlayer()?.worldChannel;
    /// <summary>
    /// With limits of 60 for busy and 100 for full, 59 players are idle, 60 to 99 busy and 100
    /// full. The three exclude each other only while the busy limit is not above the full one.
    /// </summary>
    public bool IsFull => ChannelPlayerVal >= MostPlayers;
    public bool IsBusy => !IsFull && ChannelPlayerVal >= BusyPlayers;
    public bool IsIdle => ChannelPlayerVal < BusyPlayers;

    static int MostPlayers => GameCore.Configuration.GetInt("ChatChannelMaxPlayers", 0);
    static int BusyPlayers => GameCore.Configuration.GetInt("ChatChannelBusyPlayer", 0);

    public bool SetContent(UIChannelInfo? itemInfo)
    {
        if (itemInfo is null) return false;
        // Both values must be stored first, since InChannel and the crowd states below are
        // computed from them.
        ChannelVal = itemInfo.channel;
        ChannelPlayerVal = itemInfo.channelPlayer;
        var state = IsFull ? UIUtility.GetLocal("CHAT_CHANNEL_FULL") : IsBusy ? UIUtility.GetLocal("CHAT_CHANNEL_BUSY") : "";
        channelValue.OrNone()?.Text = $"{UIUtility.GetLocal("CHAT_CHANNEL_SYMBOL")}{ChannelVal}{state}";
        Mark(InChannel);
        full.Show(IsFull);
        busy.Show(IsBusy);
        idle.Show(IsIdle);
        return true;
    }

    /// <summary>
    /// Sets only the look. After a click the marked row runs ahead of InChannel, which follows the
    /// player's channel and changes only with the server's reply.
    /// </summary>
    public void Mark(bool isChosen)
    {
        inThisChannel.Show(isChosen);
        inChannelBg.Show(isChosen);
    }
}
