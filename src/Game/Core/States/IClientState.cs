namespace Quarnel;

/// <summary>The manager that owns a game mode: city, battle or campaign.</summary>
public interface IClientState
{
    void OnEnterState();
    void OnExitState();
}
