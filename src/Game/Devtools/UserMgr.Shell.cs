/*
 * Gives the player's options as plain properties with their starting values. Music, sound effects,
 * building names and target lines begin switched on, both volumes at 1, and the gyro and the
 * hiding of hero statistics switched off.
 */
namespace Quarnel;

public sealed partial class UserMgr
{
    public bool SoundsEffect { get; set; } = true;

    public void Init() => Unbuilt.Note("UserMgr.Init");

    public static void HandleQueryUserInfoBySnsRsp(MsgQueryUserInfoBySnsRsp? rsp) => Unbuilt.Note("UserMgr.HandleQueryUserInfoBySnsRsp");

    public bool MusicEnabled { get; set; } = true;

    public float MusicVolume { get; set; } = 1;

    public float SoundEffectVolume { get; set; } = 1;

    public bool BuildingName { get; set; } = true;

    /// <summary>
    /// Seconds, read from the local offset once, when the object is made; a later change of the
    /// local offset does not reach it.
    /// </summary>
    public int TimeZone { get; set; } = (int)Clock.Date.ToLocalTime().Offset.TotalSeconds;

    public int GameMode { get; set; }

    public bool EnemyDeployTargetLines { get; set; } = true;

    public bool HideHeroStatsFromPublic { get; set; }

    public bool UseGyro { get; set; }

    public int GraphicQuality { get; set; } = 1;

    public void LoadUserSettings(UserSettings settings) => Unbuilt.Note("UserMgr.LoadUserSettings");

    public void SaveUserSettings() => Unbuilt.Note("UserMgr.SaveUserSettings");
}
