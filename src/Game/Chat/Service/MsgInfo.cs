namespace Quarnel;

public sealed partial class ChatMgr
{
    /// <summary>One message of the chat, as all its screens see it.</summary>
    public sealed class MsgInfo
    {
        /// <summary>Counts what has been received; 0 for what a panel has made.</summary>
        public int id;

        /// <summary>When it was sent, by <see cref="QUtility.realtimeSinceStartup"/>.</summary>
        public float time;
        public MessageSource source;

        /// <summary>In the chat's text format.</summary>
        public string msg = "";

        /// <summary>Who has really sent it, by the server's word. Null for the server itself.</summary>
        public string? from;

        /// <summary>To whom the player has written in private.</summary>
        public string? to;

        /// <summary>In whose name it speaks. Empty for the player's own private lines.</summary>
        public string? sender;
        public string? senderName;
        public int senderLevel;
        public string? senderAllianceName;
        public string? senderPortrait, senderPortraitFrame;

        /// <summary>Of the other side of a private conversation.</summary>
        public int toLevel;
        public string? toName, toAllianceName;

        /// <summary>Bears a game master's name.</summary>
        public bool gm;

        /// <summary>Speaks for the game itself.</summary>
        public bool special;
        public string? uid;

        /// <summary>The server had kept it.</summary>
        public bool history;
        public int vip;

        public bool IsSelf => string.IsNullOrEmpty(sender) || sender == QNetworkClient.Instance?.UserId;

        public bool ShowPortraitAndFrame => source != MessageSource.Player && !special && !gm;

        /// <summary>Whether another record is this message once more.</summary>
        public bool IsSameAs(MsgInfo other)
        {
            if (source != other.source || sender != other.sender || msg != other.msg) return false;
            return string.IsNullOrEmpty(uid) ? time == other.time : uid == other.uid;
        }

        public override string ToString() => $"[{id}][{source}] {uid}";
    }
}
