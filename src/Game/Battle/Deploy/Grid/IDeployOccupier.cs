namespace Quarnel;

/// <summary>Whatever stands on cells of a deploy grid: an army, a spell, an obstacle.</summary>
public interface IDeployOccupier
{
    bool CanDeployMove { get; }
    bool IsHighlighted { get; set; }

    /// <summary>Tints it for a place where it may be dropped, or may not.</summary>
    bool IsPositionValid { set; }
    bool CanShowPath { get; set; }
    Vector4 OccupierColor { get; }
    DeployGridPosition OccupyOrigin { get; set; }

    /// <summary>The cells it covers, counted from its origin. <see cref="CenterDeployLogic.DeployGrid"/> is the one cell.</summary>
    IReadOnlyList<DeployGridPosition>? OccupyOffsets { get; }
    Vector3 OccupierWorldPosition { set; }

    /// <summary>The mark on its cell, which the grid makes.</summary>
    Renderer? OccupierIndicator { get; set; }

    void PlayDropFXs();
    bool CanSwap { get; }

    /// <summary>The deploy abilities that reach its cell now. The list is the caller's.</summary>
    void UpdateAbilityText(List<DeployAbilityIndicator> indicators);

    /// <summary>The same, to start from: nothing is announced.</summary>
    void InitializeAbilityText(List<DeployAbilityIndicator> indicators);
}
