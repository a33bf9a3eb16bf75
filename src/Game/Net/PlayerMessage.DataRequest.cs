/*
 * Asks the server for the player's whole state and describes the device along the way.
 * SendPlayerDataReq has SplitModel and GetVersion cut up the device's texts, adds a skipped slide
 * show and an unfinished battle only if there are any, and asks silently. HandleDataAnswer then
 * deals with a failure.
 */
using System.Collections.Immutable;

namespace Quarnel;

public static partial class PlayerMessage
{
    const string ANDROID_API_STR = "API-";

    /// <summary>Android's versions by their API levels, from 1 on.</summary>
    static readonly ImmutableArray<string> s_android_level_to_version =
    [
        "1.0", "1.1", "1.5", "1.6", "2.0", "2.0.1", "2.1", "2.2", "2.3", "2.3.3", "3.0", "3.1",
        "3.2", "4.0", "4.0.3", "4.1", "4.2", "4.3", "4.4", "4.4W", "5.0", "5.1", "6.0", "7.0",
    ];

    /// <summary>Asks for the player's whole state, and tells the server what it plays on.</summary>
    public static void SendPlayerDataReq(int dataMask)
    {
        var (architecture, model) = SplitModel(Device.Model);
        var request = new MsgPlayerDataReq
        {
            dataMask = dataMask,
            timeZoneOffset = User.TimeZone,
            displayLanguage = UIUtility.GetLocal("CROWDIN_CODE"),
            devicePlatform = GameCore.Platform,
            devicePlatformVersion = GetVersion(Device.System),
            deviceModel = model,
            deviceArchitecture = architecture,
        };
        if (UILoadingSlideCutScene.s_skiped) request.skipSliderShow = true;
        if (CombatMgr.Instance.GetIncompleteBattle() is { } battle)
            request.incompleteBattle = new() { battleId = battle.battleId, aliveHero = battle.aliveHero, oppoAliveHero = battle.oppoAliveHero };
        QNetworkClient.Ask(new Question(MessageId.MSG_PLAYER_DATA_REQ, request, MessageId.MSG_PLAYER_DATA_RSP, HandleDataAnswer) { IsSilent = true }, once: true);
    }

    /// <summary>Nobody can play without his data.</summary>
    static void HandleDataAnswer(ErrorCode error, MessageBody? _)
    {
        // Restarts only if the error comes while the client is still loading its data; when the
        // state is asked for anew during play, an error changes nothing here.
        if (error != ErrorCode.NONE && ClientControl.Instance is { CurrentState: ClientControl.State.LoadingData }) QNetworkClient.RestartFromError((int)error, "");
    }

    /// <summary>The version within a system's long description, or the description itself.</summary>
    public static string GetVersion(string operationStr)
    {
        if (operationStr.Contains("Android") && operationStr.IndexOf(ANDROID_API_STR, StringComparison.Ordinal) is >= 0 and var at)
        {
            var level = string.Concat(operationStr[(at + ANDROID_API_STR.Length)..].TakeWhile(char.IsAsciiDigit));
            // Levels count from 1 and the table from 0, so "API-24" reads entry 23, "7.0". A level
            // beyond the table, such as 26, falls through, and an Android text is then returned
            // whole.
            if (Numbers.Int(level) is { } number && number >= 1 && number <= s_android_level_to_version.Length) return s_android_level_to_version[number - 1];
        }
        // Takes the last word, so "iPhone OS 10.2" gives "10.2".
        return operationStr.Contains("iPhone") || operationStr.Contains("Mac") ? operationStr.Split(' ')[^1] : operationStr;
    }

    static (string Architecture, string Model) SplitModel(string text)
    {
        // IndexOf gives -1 without a space, so 0 means a single word, which then serves as both
        // parts. Otherwise the first part keeps its space: "abc X1" gives end 4, "abc " and "X1".
        var end = text.IndexOf(' ') + 1;
        return end == 0 ? (text, text) : (text[..end], text[end..]);
    }
}
