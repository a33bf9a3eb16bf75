namespace Quarnel;

/// <summary>A screen or dialog that shows the player's resources or items.</summary>
public interface IGameResourceUpdate
{
    void HandleResourceUpdate();
}
