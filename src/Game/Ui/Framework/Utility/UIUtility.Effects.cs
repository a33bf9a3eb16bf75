namespace Quarnel;

public static partial class UIUtility
{
    /// <summary>An effect before the interface, and its sound, which plays in any case.</summary>
    public static void PlayUIFX(string? effectName, string? soundName, Node? pos)
    {
        PlayEffect(effectName, pos);
        if (!string.IsNullOrEmpty(soundName)) SoundMgr.PlayUISound(soundName);
    }

    public static IFXInstance? PlayUIFXWithFXReturn(string? effectName, string? soundName, Node? pos)
    {
        if (!string.IsNullOrEmpty(soundName)) SoundMgr.PlayUISound(soundName);
        return PlayEffect(effectName, pos);
    }

    /// <summary>Runs the node's tweens from their start, or stops them there. Nothing happens when they run, or rest at their start, already.</summary>
    public static void PlayTweener(Node obj, bool enable)
    {
        var tweens = obj.GetAll<WidgetTween>();
        if (tweens.Count == 0 || tweens[0].Enabled == enable && (enable || tweens[0].Factor == 0)) return;
        foreach (var tween in tweens)
        {
            tween.Play();
            tween.Reset();
            tween.Enabled = enable;
        }
    }

    /// <summary>Runs the node's tweens from their start, wherever they are.</summary>
    public static void RestartTweens(Node? obj)
    {
        if (obj == null) return;
        foreach (var tween in obj.GetAll<WidgetTween>())
        {
            tween.Play();
            tween.Reset();
        }
    }

    static IFXInstance? PlayEffect(string? effectName, Node? pos)
    {
        if (string.IsNullOrEmpty(effectName) || pos == null) return null;
        if (FXMgr.PlayFX(effectName, pos.Position, default) is not { } effect)
        {
            Log.Warn($"Unable to create effect {effectName}");
            return null;
        }
        effect.Node.SetLayer(pos.Layer);
        if (effect.Node.Get<FXAnimCtrl>() is null)
        {
            Log.Warn($"No anim ctrl component found on {effect.Config?.Name}.  Stopping FX.");
            FXMgr.StopFX(effect);
        }
        return effect;
    }
}
