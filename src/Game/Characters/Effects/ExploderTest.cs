/*
 * A stand for trying out deaths, driven by two buttons that appear once the game core is ready.
 * Create loads the named model as a statue and Explode hands it to m_exploder. One load runs at a
 * time, guarded by m_isLoading.
 */
namespace Quarnel;

/// <summary>For those who make deaths: sets up a statue and breaks it apart.</summary>
public sealed class ExploderTest : Component
{
    public Shatterer? m_exploder;
    public string m_modelName = "";

    Node? m_character;
    Node? m_buttons;
    bool m_isLoading;

    protected override void OnFrame()
    {
        // The buttons also serve as the mark that the setup has been done.
        if (m_buttons is not null || GameCore.Instance is not { IsReady: true }) return;
        GameUI.SwitchScreen("Empty");
        m_buttons = Root.Make(nameof(ExploderTest)).Node;
        var board = Layouts.Make("ExploderButtons", m_buttons);
        board.Find("Create")!.Get<Button>()!.OnClick.Add(Create);
        board.Find("Explode")!.Get<Button>()!.OnClick.Add(Explode);
    }

    protected override void OnDestroyed() => Node.Destroy(m_buttons);

    void Create()
    {
        if (m_isLoading) return;
        Node.Destroy(m_character);
        // A null from BeginLoad leaves the flag down, so Create can be pressed again.
        m_isLoading = CharacterLoader.BeginLoad(m_modelName, CharacterDef.LoadType.Statue, OnLoaded) is not null;
    }

    /// <summary>A placeholder may come first, and then gives way.</summary>
    void OnLoaded(Node? character, object? passby, bool isPlaceholder)
    {
        m_isLoading = false;
        // If this component is gone by now, the newcomer is destroyed because nobody would hold
        // it; otherwise the previous figure makes room.
        Node.Destroy(this == null ? character : m_character);
        if (this == null || character == null) return;
        m_character = character;
        character.SetLayer(Node.Layer);
        character.SetParent(Node, keepWorld: false);
        character.Position = default;
        character.Angles = new(0, 135, 0);
    }

    void Explode()
    {
        if (m_character != null && m_exploder != null) m_exploder.Shatter(m_character);
    }
}
