/*
 * Answers a shortage of memory by logging it and emptying caches. Init puts the listener on a kept
 * node, and HandleWarning does the work. A flag in World state lets only the first warning clear
 * anything, until Init or ResetJustShrinked lowers it.
 */
namespace Quarnel;

/// <summary>Gives memory back when the system runs short of it.</summary>
public sealed class MemoryWarningListener : Component
{
    public const string OBJ_NAME = "MemoryWarningListener";

    /// <summary>Once is enough until the next level has loaded.</summary>
    sealed class Shared { public bool s_justShrinked; }

    static Shared S => World.State<Shared>();

    public static void Init()
    {
        // Looks for the node before making one, so a repeated Init adds no second listener.
        var holder = Scene.Find(OBJ_NAME) ?? Node.Kept(OBJ_NAME);
        holder.GetOrAdd<MemoryWarningListener>();
        S.s_justShrinked = false;
    }

    public static void ResetJustShrinked()
    {
        S.s_justShrinked = false;
        Log.Info("ResetJustShrinked.");
    }

    public static void TestTriggerHandleWarning() => Scene.Find(OBJ_NAME)?.Get<MemoryWarningListener>()?.HandleWarning("Test");

    public void HandleWarning(string param)
    {
        var config = GameCore.Configuration;
        Log.Warn($"DidReceiveMemoryWarning \"{param}\"");
        // Logging comes before the check of the flag, so repeated warnings are still recorded when
        // their clearing is skipped.
        if (config.GetBool("EnableMemoryWarningLog", true)) Log.Error("DidReceiveMemoryWarning");
        if (config.GetBool("EnableMemoryWarningLogDetail", false))
            LogReflector.FatalError($"[DidReceiveMemoryWarning]DeviceMode={Device.Model},SystemMemorySize={Device.MemoryMB},{param}");
        if (S.s_justShrinked)
        {
            Log.Info("MemoryWarning caused cache shrinking/clearing, but just shrinked, skip.");
            return;
        }
        // Raised before the work and whatever the configuration allows, so a warning counts as
        // handled even when the steps below are switched off. A step whose key is missing runs.
        S.s_justShrinked = true;
        if (config.GetBool("MemoryWarningUnloadCharacters", true)) CharacterDef.TryUnload();
        if (config.GetBool("MemoryWarningShrinkCache", true))
        {
            CharacterDef.ShrinkCache();
            LevelMgr.Instance.ShrinkCache();
            UIUtility.ShrinkCache();
        }
        if (config.GetBool("MemoryWarningClearFX", true)) FXMgr.ClearCache();
        if (config.GetBool("MemoryWarningClearSound", true)) SoundMgr.ClearCache();
        Log.Info("MemoryWarning caused cache shrinking/clearing.");
    }
}
