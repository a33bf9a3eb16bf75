/*
 * Begin shows nothing and invokes the callback at once, so the caller's next step runs before
 * Begin returns.
 */
namespace Quarnel;

public sealed partial class UITutorialSlideShowMgr : Component
{
    public void Begin(string slideShowName, float fadeInTime, float fadeInPause, float fadeOutTime, float fadeOutPause, Action? finishCallback) => finishCallback?.Invoke();
}
