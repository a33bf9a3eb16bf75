namespace Quarnel.Realm;

/// <summary>Where the chat is, and who sits at which table of the world.</summary>
static class ChatAnswers
{
    [Answers(MSG_CHAT_INFO_REQ, MSG_CHAT_INFO_RSP)]
    static MsgChatInfoRsp TellChat(Turn turn) => new() { domain = ChatHouse.DOMAIN };

    /// <summary>Whoever finds no seat stays where he is.</summary>
    [Answers(MSG_CHANGE_WORLD_CHANNEL_REQ, MSG_CHANGE_WORLD_CHANNEL_RSP)]
    static MsgChangeWorldChannelRsp ChangeTable(Turn turn, MsgChangeWorldChannelReq request)
    {
        var data = turn.Player.Data;
        var hasSeat = WorldChannels.Exists(request.channel) && WorldChannels.Guests(turn)[request.channel] < Design.Setting("ChatChannelMaxPlayers");
        if (hasSeat) data.worldChannel = request.channel;
        return new() { channel = data.worldChannel };
    }

    [Answers(MSG_CHANGE_WORLD_CHANNEL_PLAYERNUM_REQ, MSG_CHANGE_WORLD_CHANNEL_PLAYERNUM_RSP)]
    static MsgChangeWorldChannelPlayerNumRsp CountGuests(Turn turn, MsgChangeWorldChannelPlayerNumReq request)
    {
        var reply = new MsgChangeWorldChannelPlayerNumRsp();
        foreach (var (channel, guests) in WorldChannels.Guests(turn))
            if (channel >= request.startChannel && channel <= request.maxChannel) reply.states.Add(new() { channelId = channel, channelState = guests });
        return reply;
    }

    /// <summary>He has read what the realm had to say.</summary>
    [Answers(MSG_SYSTEM_MSG_CONFIRM_REQ, MSG_SYSTEM_MSG_CONFIRM_RSP)]
    static void HearConfirmation(Turn turn) { }
}
