namespace Quarnel;

/// <summary>Where a finger meets a lesson's text.</summary>
public sealed class GameTutorialTextCollider : Component
{
    void OnClick() => Node.GetUp<GamePanelTutorial>()?.HandleTutorialTextTap();
}
