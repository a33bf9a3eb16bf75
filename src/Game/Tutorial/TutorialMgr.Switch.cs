/*
 * Works out whether lessons may run: the configuration must not forbid them, and the debug key
 * must be absent from Settings.
 */
namespace Quarnel;

public sealed partial class TutorialMgr
{
    /// <summary>A developer has switched the lessons off on this machine.</summary>
    public static bool IsDebugDisable() => Settings.Has(DEBUG_DISABLE_KEY);

    public bool EnableTutorial() => GameCore.Configuration.GetBool("TutorialEnabled", true) && !IsDebugDisable();

    public bool IsTutorialDisableForGM() => m_disabled;

    public void DebugDisableSwicth()
    {
        // The key is read before it is changed, so each call flips it: a present key gives false
        // here and is deleted below.
        m_disabled = !IsDebugDisable();
        if (m_disabled)
        {
            Log.Info("tutorial debug: disable tutorial.");
            Settings.Set(DEBUG_DISABLE_KEY, "Yes");
        }
        else
        {
            Log.Info("tutorial debug: enable tutorial.");
            Settings.Delete(DEBUG_DISABLE_KEY);
        }
        Settings.Save();
    }
}
