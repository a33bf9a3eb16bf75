namespace Quarnel;

/// <summary>Lets a dialog within a screen fade and grow in, as the others do.</summary>
public sealed class UInnerDialogAnimationHelper : Component
{
    const float DIALOG_DO_ALPHA_TIME = 0.2f;

    public bool doAlpha, doScale;

    public void PlayInnerDialog()
    {
        if (doAlpha)
        {
            var fade = Prepare<TweenAlpha>();
            (fade.From, fade.To) = (0, 1);
        }
        if (doScale && GameCore.Configuration.GetBool("DIALOG_SCALE_ANIAMTION", false))
        {
            var growth = Prepare<TweenScale>();
            (growth.From, growth.To) = (Vector3.Zero, Vector3.One);
            growth.OnFinished.Set(ReSetPosition);
        }
        if (doAlpha || doScale) UIUtility.PlayTweener(Node, true);
    }

    /// <summary>Lists that were laid out while the dialog was small are laid out again.</summary>
    public void ReSetPosition()
    {
        foreach (var arrangement in Node.GetAllDown<Arrangement>())
        {
            arrangement.Enabled = true;
            arrangement.Reposition();
        }
        foreach (var view in Node.GetAllDown<ScrollView>()) view.ResetPosition();
    }

    protected override void OnEnabled() => PlayInnerDialog();

    T Prepare<T>() where T : WidgetTween, new()
    {
        var tween = Node.GetOrAdd<T>();
        tween.Duration = DIALOG_DO_ALPHA_TIME;
        tween.Delay = 0;
        tween.Style = TweenStyle.Once;
        tween.Curve = Ease.Linear;
        tween.RealTime = false;
        return tween;
    }
}
