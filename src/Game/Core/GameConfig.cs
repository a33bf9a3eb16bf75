namespace Quarnel;

/// <summary>The colours by which the two sides of a battle are told apart.</summary>
public sealed class GameConfig : Component
{
    [Authored] Vector4 m_playerTroopColor = new(0.2f, 0.45f, 0.9f, 1);
    [Authored] Vector4 m_enemyTroopColor = new(0.85f, 0.2f, 0.15f, 1);

    public Vector4 PlayerTroopColor => m_playerTroopColor;
    public Vector4 EnemyTroopColor => m_enemyTroopColor;
}
