namespace Quarnel;

/// <summary>One of the city's people.</summary>
public sealed class CityVisualEntity : Component, ISelectable
{
    public sealed class InitParam
    {
        /// <summary>Tag of the places where it stands.</summary>
        public string target_tag = "";
        public float move_speed = 0.5f;
    }

    public InitParam init_param = new();

    TreeRunner? m_ctrl;
    Action<bool>? m_OnSelected;

    /// <summary>Sets it going.</summary>
    public void StartProgress()
    {
        if (Node.Get<TreeRunner>() is not { } tree) return;
        m_ctrl = tree;
        tree.Enabled = true;
        tree.Set("Self", Node);
        tree.Set("SelfObj", Node);
        tree.Set("animtor", Node);
        tree.Set("TargetTag", init_param.target_tag);
        tree.Set("MoveSpeed", init_param.move_speed);
        tree.Start();
    }

    public void SetOnSelect(Action<bool>? callback) => m_OnSelected = callback;

    /// <summary>Somebody taps it: it stops for a moment.</summary>
    public void OnSelectionChanged(bool selected)
    {
        m_OnSelected?.Invoke(selected);
        m_ctrl.OrNone()?.Set("Selected", selected);
    }

    /// <summary>Goes on after a screen that covered the city had switched it off.</summary>
    protected override void OnEnabled()
    {
        if (m_ctrl.OrNone() is not { } tree) return;
        tree.Enabled = true;
        tree.Start();
    }
}
