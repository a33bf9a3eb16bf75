/*
 * Answers for peeking at other players without doing any: the calls for start, request, answer and
 * error only leave their name with Unbuilt.Note, Reset does nothing, and stats count as not
 * hidden.
 */
namespace Quarnel;

public static partial class PeekMgr
{
    public static bool HideHeroStatsFromPublic => false;

    public static void Init() => Unbuilt.Note("PeekMgr.Init");

    public static void Reset() { }

    public static void HandlePeekPlayerRsp(MsgPeekPlayerRsp? rsp) => Unbuilt.Note("PeekMgr.HandlePeekPlayerRsp");

    public static void HandlePeekError() => Unbuilt.Note("PeekMgr.HandlePeekError");

    public static void Peek(string userId, string userName, string userInfo, string? portrait, string? portraitFrame, int level) => Unbuilt.Note("PeekMgr.Peek");
}
