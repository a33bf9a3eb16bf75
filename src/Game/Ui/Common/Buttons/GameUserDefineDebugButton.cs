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
        if (label_field != null) label_field.Text = id;
    }

    void OnClick() => m_debugMenu.OrNone()?.OnUserButtonClick(m_id);
}
