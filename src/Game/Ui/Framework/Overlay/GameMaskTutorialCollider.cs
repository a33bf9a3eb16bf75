namespace Quarnel;

/// <summary>Where a finger meets the tutorial's mask.</summary>
public sealed class GameMaskTutorialCollider : Component
{
    void OnClick() => Node.GetUp<GamePanelTutorial>()?.HandleMaskTap();
}
