/*
 * Reads the SceneInfo sheet into a table keyed by scene name and battle mode joined together, and
 * looks up a battle's music in it. Init must have filled the table first; until then each lookup
 * ends at the default track. A kind of battle that names its own music skips the table.
 */
namespace Quarnel;

public sealed class ResSceneInfo
{
    public string scenename = "", music = "";
}

/// <summary>Which music a battle has, by its scene and its mode.</summary>
public static class SceneInfo
{
    const string MODE_PREFIX = "BATTLE_MODE_";

    sealed class Shared
    {
        public readonly Dictionary<string, ResSceneInfo> s_sceneinfos = [];
        public string s_defaultBattleMusic = "mus_battle_01";
    }

    static Shared S => World.State<Shared>();

    public static void Init()
    {
        S.s_sceneinfos.Clear();
        var sheet = new Spreadsheet("SceneInfo");
        foreach (var (tab, row) in sheet.Rows)
        {
            var info = new ResSceneInfo
            {
                scenename = sheet.GetString(tab, "Scene Name", row, ""),
                music = sheet.GetString(tab, "Scene Music", row, ""),
            };
            // Either part may be blank: a row with only a mode serves that mode in all scenes, and
            // a row with neither sets the default music.
            var key = info.scenename + sheet.GetString(tab, "Battle Mode", row, "");
            // The first row with a key wins; later ones are only reported.
            if (!S.s_sceneinfos.TryAdd(key, info))
                Log.Error($"SceneInfo, tab {tab}, row {row}: \"{key}\" has its music already. Remove one of the rows.");
            else if (key == "") S.s_defaultBattleMusic = info.music;
        }
    }

    public static string GetBattleMusic() => CombatMgr.Instance.Kind.Music ?? GetBattleMusic(CombatMgr.Instance.SceneName, CombatMgr.Instance.BattleMode);

    public static string GetBattleMusic(string sceneName, BattleMode battleMode) =>
        GetSceneInfo(sceneName, battleMode) is { music: not "" } info ? info.music : S.s_defaultBattleMusic;

    /// <summary>A scene's variants, named after "@", share its row.</summary>
    public static ResSceneInfo? GetSceneInfo(string sceneName, BattleMode battleMode)
    {
        var scene = sceneName.Split('@')[0];
        var mode = battleMode.ToString().Replace(MODE_PREFIX, "");
        // For "harbor@night" the scene is "harbor". The exact pair is tried first, and the setting
        // only decides whether scene or mode comes next.
        string[] keys = GameCore.Configuration.GetBool("SceneInfoBattleModeFirst", false) ? [scene + mode, mode, scene] : [scene + mode, scene, mode];
        return keys.Select(S.s_sceneinfos.GetValueOrDefault).FirstOrDefault(info => info is not null);
    }
}
