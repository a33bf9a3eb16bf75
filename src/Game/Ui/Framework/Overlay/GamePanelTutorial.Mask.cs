/*
 * Keeps taps out except in one rectangle and passes those on the mask to onMaskTap. EnableOpMask
 * places the hole, the arrow and the handler; DisableOpMask hides the mask at once or starts
 * DisableLater. Both cancel a pending m_delayDisableMask first, so that an earlier delayed hiding
 * cannot take away a newer mask.
 */
namespace Quarnel;

public sealed partial class GamePanelTutorial
{
    const float DISABLE_DELAY_FUNCTION_TIME = 1;

    TaskHandle? m_delayDisableMask;

    public event Action? onMaskTap;

    public bool IsOpMasked => opMask != null && opMask.Node.ActiveInScene;

    /// <summary>Leaves one rectangle open to the player's finger. Every handler hears the taps beside it, until the mask goes.</summary>
    public void EnableOpMask(Vector3 pos, Vector2 size, UITutorialArrow.ArrowType arrow, bool hideBlackMask, Action? maskTapHandler)
    {
        Log.Info($"EnableOpMask: pos={pos}, size={size}, arrow={arrow}");
        CancelDelayDisableMask();
        if (opMask == null) return;
        opMask.Node.Active = true;
        // With hideBlackMask only the guide mask gets a zero size; opMask still gets the real one,
        // so the open rectangle stays the same.
        guideMask.OrNone()?.SetTutorialMask(pos, hideBlackMask ? default : size);
        opMask.SetPosition(pos);
        opMask.SetArrow(arrow);
        opMask.SetSize(size);
        // Handlers add up over several calls, and one given twice is called twice. Null adds
        // nothing.
        onMaskTap += maskTapHandler;
    }

    /// <summary>Hides the mask at once, or blocks the whole screen for a while first.</summary>
    public void DisableOpMask(bool immediately, float delayTime)
    {
        Log.Info($"DisableOpMask: immediately={immediately}");
        if (opMask == null) return;
        CancelDelayDisableMask();
        // The handlers go even when the mask stays for the delay, so taps in that time reach
        // nobody.
        onMaskTap = null;
        if (immediately)
        {
            opMask.Node.Active = false;
            return;
        }
        // A zero size leaves no hole. This call must come before Run, because it cancels whatever
        // handle is stored.
        EnableOpMask(default, default, UITutorialArrow.ArrowType.None, false, null);
        m_delayDisableMask = Run(DisableLater(delayTime));
    }

    public void CancelDelayDisableMask()
    {
        m_delayDisableMask?.Stop();
        m_delayDisableMask = null;
    }

    public void SetOpMaskPos(Vector3 pos)
    {
        opMask.OrNone()?.SetPosition(pos);
        guideMask.OrNone()?.SetPos(pos);
    }

    /// <summary>Keeps the hole over an object of the scene; none ends that.</summary>
    public void OpMaskFollow(Node? obj3d)
    {
        if (opMask.OrNone()?.root.OrNone() is not { } root) return;
        if (obj3d == null)
        {
            // Only the following ends; the mask itself stays active.
            Node.DestroyNow(root.Get<Follow>());
            return;
        }
        var follow = root.GetOrAdd<Follow>();
        follow.Target = obj3d;
        // The mask has to outlast its target, whether that leaves the view or is destroyed.
        follow.HideOffScreen = false;
        follow.DieWithTarget = false;
    }

    public void SetBlackMask(bool value)
    {
        blackMask.Show(value);
    }

    public void HandleMaskTap() => onMaskTap?.Invoke();

    IEnumerator<Wait> DisableLater(float delay)
    {
        yield return Wait.Seconds(delay);
        // Cleared first, or DisableOpMask would stop the very routine that is calling it.
        m_delayDisableMask = null;
        DisableOpMask(true, DISABLE_DELAY_FUNCTION_TIME);
        GameUI.Common?.RefreshButtons();
    }
}
