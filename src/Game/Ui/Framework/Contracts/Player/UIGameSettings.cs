namespace Quarnel;

/// <summary>What the options dialog shows and does beside the options themselves.</summary>
public sealed class UIGameSettings
{
    /// <summary>The options as they were when the dialog opened.</summary>
    public IReadOnlyDictionary<string, string> options = FrozenDictionary<string, string>.Empty;
    public int qualityLevel;

    /// <summary>Chosen here, and granted by the server.</summary>
    public int timeZone;
    public Action<QAccount.BindAccountResultHandler>? faceBookCallback;
    public string snsNameFacebook = "", snsIdFacebook = "";
    public Action<QAccount.BindAccountResultHandler>? amazonCallback;
    public string snsNameAmazon = "", snsIdAmazon = "";
    public Action<QAccount.BindAccountResultHandler>? googlePlusCallback;
    public string snsNameGooglePlus = "", snsIdGooglePlus = "";
    public Action? helpCallBack, PrivacyCallBack, FQACallBack, forumCallback, logoutCallBack, leaderboardCallBack,
        achievementCallBack;
    public string loginSnsId = "";
}
