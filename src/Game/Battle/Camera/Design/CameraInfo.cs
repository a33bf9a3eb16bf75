/*
 * Loads the battle and deploy cameras' numbers from spreadsheets and hands out the set for the
 * screen's present shape. LoadFromSpreadsheet reads each row into an info object through LoadFrom
 * and files it by its Aspect. GetBattleInfo and GetDeployInfo look it up by GetAspectSetting, and
 * fall back to an object with the initial field values when that shape has no row, or before a
 * load. The objects handed out are shared and mutable, so a change by one caller reaches the
 * others.
 */
namespace Quarnel;

public enum CameraAspect { Unknown, Wide, Narrow, XWide }

/// <summary>The battle cameras' sheets. Each shape of screen has its rows, or else takes the defaults.</summary>
public sealed class CameraInfo
{
    readonly Dictionary<CameraAspect, CameraBattleInfo> m_battleInfo = [];
    readonly Dictionary<CameraAspect, CameraDeployInfo> m_deployInfo = [];
    readonly CameraBattleInfo m_battleDefault = new();
    readonly CameraDeployInfo m_deployDefault = new();
    readonly CameraSettings m_settings = new();

    /// <summary>
    /// Width over height, tested from the widest down: 2400 by 1080 is 2.22 and XWide, 1920 by 1080
    /// is 1.78 and Wide, 1024 by 768 is 1.33 and Narrow. Without the cast, whole numbers would
    /// divide to 2, 1 and 1. Unknown is never the result, so a row filed under it isn't picked.
    /// </summary>
    public static CameraAspect GetAspectSetting() => ((float)Screen.Width / Screen.Height) switch
    {
        >= 2 => CameraAspect.XWide,
        >= 1.5f => CameraAspect.Wide,
        _ => CameraAspect.Narrow,
    };

    public CameraBattleInfo GetBattleInfo() => m_battleInfo.GetValueOrDefault(GetAspectSetting(), m_battleDefault);

    public CameraDeployInfo GetDeployInfo() => m_deployInfo.GetValueOrDefault(GetAspectSetting(), m_deployDefault);

    public CameraSettings GetSettings() => m_settings;

    public void LoadFromSpreadsheet()
    {
        // Emptied first, since TryAdd keeps what is already there: otherwise a second load would
        // hold on to the old rows.
        m_battleInfo.Clear();
        var battle = new Spreadsheet("CameraBattleInfo");
        foreach (var row in battle.RowsIn("Battle"))
        {
            var info = new CameraBattleInfo();
            info.LoadFrom(battle, "Battle", row);
            if (!m_battleInfo.TryAdd(info.Aspect, info)) WarnOfRepeat(battle, info.Aspect);
        }

        m_deployInfo.Clear();
        var deploy = new Spreadsheet("CameraDeployInfo");
        foreach (var row in deploy.RowsIn("Deploy"))
        {
            var info = new CameraDeployInfo();
            info.LoadFrom(deploy, "Deploy", row);
            if (!m_deployInfo.TryAdd(info.Aspect, info)) WarnOfRepeat(deploy, info.Aspect);
        }

        m_settings.Load();
    }

    static void WarnOfRepeat(Spreadsheet sheet, CameraAspect aspect) =>
        Log.Warn($"{sheet.Name} has a second row for the aspect {aspect}, which is ignored. Remove one of them.");
}

/// <summary>Distances are from the point that the camera looks at; it looks down more steeply from farther away.</summary>
public sealed class CameraBattleInfo
{
    public CameraAspect Aspect;
    public float FOV = 45;
    public float DistanceStart = 30, DistanceMin = 29.9f, DistanceMax = 30;
    public float AngleMin = 30, AngleMax = 30;
    public float Rotation = 185;
    public float FriendAbilityDistance = 12, EnemyAbilityDistance = 22;

    /// <summary>Along the camera's view: below 0 the fight stands higher in the picture, clear of the commanders' bar.</summary>
    public float AutoCenterOffset = -10;
    /// <summary>
    /// Factors on the distances that fit the fight's width and depth. The larger product becomes
    /// the target distance, which the limits from DistanceMin to DistanceMax then hold in.
    /// </summary>
    public float AutoWidthMult = 1.5f, AutoHeightMult = 1.5f;

    public void LoadFrom(Spreadsheet ss, string tabName, int row)
    {
        // The fallback is 0, not the field's initial value, so a row has to fill its own columns:
        // an FOV that falls back becomes 0, not 45.
        float Number(string column) => ss.GetFloat(tabName, column, row, 0);

        Aspect = ss.GetEnum(tabName, "Aspect", row, CameraAspect.Unknown);
        FOV = Number("FOV");
        DistanceStart = Number("Distance Start");
        DistanceMin = Number("Distance Min");
        DistanceMax = Number("Distance Max");
        AngleMin = Number("Angle Min");
        AngleMax = Number("Angle Max");
        Rotation = Number("Rotation");
        FriendAbilityDistance = Number("Friend Ability Distance");
        EnemyAbilityDistance = Number("Enemy Ability Distance");
        AutoCenterOffset = Number("Auto Center Offset");
        AutoWidthMult = Number("Auto Width Mult");
        AutoHeightMult = Number("Auto Height Mult");
    }
}

public sealed class CameraDeployInfo
{
    public CameraAspect Aspect;
    public float FOV = 45;
    public Vector3 FlyOverEnd = new(0, 30, 0);
    public float FlyOverSpeed = 8, FlyOverAccelerate = 16;
    /// <summary>
    /// Without a row these two stay at the origin, while FlyOverEnd starts at a height of 30.
    /// </summary>
    public Vector3 DefendFlyOverEnd, TutorialFlyOverEnd;

    public void LoadFrom(Spreadsheet ss, string tabName, int row)
    {
        float Number(string column) => ss.GetFloat(tabName, column, row, 0);

        Aspect = ss.GetEnum(tabName, "Aspect", row, CameraAspect.Unknown);
        FOV = Number("FOV");
        FlyOverEnd = new(Number("FlyEndX"), Number("FlyEndY"), Number("FlyEndZ"));
        FlyOverSpeed = Number("FlySpeed");
        FlyOverAccelerate = Number("FlyAccelerate");
        DefendFlyOverEnd = new(Number("DefFlyEndX"), Number("DefFlyEndY"), Number("DefFlyEndZ"));
        TutorialFlyOverEnd = new(Number("TutFlyEndX"), Number("TutFlyEndY"), Number("TutFlyEndZ"));
    }
}
