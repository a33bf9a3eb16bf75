namespace Quarnel;

/// <summary>Runs one of the actions that developers defined for themselves.</summary>
public sealed class GameUserDefineDebugButton : Component
{
    public Label? label_field;

    GameDebugMenu? m_debugMenu;
    string m_id = "";

    public void Regeister(string id, GameDebugMenu owner)
    {
        (m_debugMenu, m_id) = (owner, id);
        label_field.Write(id);
    }

    void OnClick() => m_debugMenu.OrNone()?.OnUserButtonClick(m_id);
}
