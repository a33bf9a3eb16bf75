namespace Quarnel;

/// <summary>What the options dialog shows, edits and does.</summary>
public sealed class UIGameSettings
{
    public bool music, soundsEffect;
    public float musicVolume, soundEffectVolume;
    public bool buildingName;
    public int timeZone;
    public Action<QAccount.BindAccountResultHandler>? faceBookCallback;
    public string snsNameFacebook = "", snsIdFacebook = "";
    public Action<QAccount.BindAccountResultHandler>? amazonCallback;
    public string snsNameAmazon = "", snsIdAmazon = "";
    public Action<QAccount.BindAccountResultHandler>? googlePlusCallback;
    public string snsNameGooglePlus = "", snsIdGooglePlus = "";
    public Action? helpCallBack, PrivacyCallBack, FQACallBack, forumCallback, logoutCallBack, leaderboardCallBack,
        achievementCallBack;
    public int gameMode;
    public bool enemyDeployTargetLines;
    public string loginSnsId = "";
    public bool hideHeroStatsFromPublic, gyroEnabled;
    public int qualityLevel;
}
