namespace Quarnel;

/// <summary>Above every screen: shows the player where to tap, and keeps taps from everywhere else.</summary>
public sealed partial class GamePanelTutorial : Component
{
    sealed class Shared { public GamePanelTutorial? Ins; }

    public UIOperationMask? opMask;
    public UITutorialText? text;
    public Template? arrowPrefab, fingerPrefab, tapEffectPrefab, remindPrefab, deployDragTarget;
    public Node? arrowRoot, fullScreenHolder;
    public UITutorialSlideShowMgr? slideShow;
    public Sprite? screenFade;
    public Node? hintBut;
    public Label? hintLabel;
    public TutorialGuideMask? guideMask;
    public Node? blackMask;

    /// <summary>All that guides the player. It steps aside for dialogs, which may open at any time.</summary>
    public Node? guide;

    /// <summary>The button that a lesson wants pressed. The dialog that holds it does not interrupt.</summary>
    public Node? wanted;

    public static GamePanelTutorial? Ins => World.State<Shared>().Ins.OrNone();

    /// <summary>The dark between two scenes, or the story's pages: what lies over every screen and question.</summary>
    public Node? Cover => screenFade.OrNone()?.Node is { Active: true } dark ? dark : slideShow.OrNone()?.Current;

    /// <summary>The box round the whole screen.</summary>
    public Bounds GetFullScreenBounds() => fullScreenHolder.OrNone() is { } holder ? UIUtility.GetBounds(holder) : default;

    /// <summary>The hint button of the drag lessons.</summary>
    public void ChangeHintMode()
    {
        if (TActionDrag.IsWorking && TActionDrag.Ins is { } lesson) lesson.SetIndicatorVisable(!lesson.IndVisable);
    }

    /// <summary>Both the words and the button wait for their moment.</summary>
    public void SetHint(string hint)
    {
        hintLabel.OrNone()?.Text = hint;
        HideHint();
    }

    public void HideHint()
    {
        hintLabel.OrNone()?.Node.Active = false;
        hintBut.Show(false);
    }

    protected override void OnCreated()
    {
        World.State<Shared>().Ins = this;
        DisableOpMask(true, DISABLE_DELAY_FUNCTION_TIME);
        HideText();
    }

    /// <summary>After all frames, so that a dialog which closes by itself leaves no gap through which one could click. One that is covered is not answered either.</summary>
    protected override void OnLateFrame() =>
        guide.Show(Cover is not null || GameUI.Objects?.LatestUnderLessons?.frame.OrNone() is not { } dialog || wanted.OrNone()?.IsBelow(dialog) == true);
}
