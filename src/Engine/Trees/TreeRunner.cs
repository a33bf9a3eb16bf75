using System.Reflection;

namespace Quarnel.Engine;

/// <summary>Builds a behaviour tree, anew for each object that it is bound to.</summary>
public sealed class TreeAsset(Func<TreeTask> build) : Asset
{
    public TreeTask Build() => build();
}

/// <summary>Runs a behaviour tree on its node: one tick a frame. Switched off it forgets the run, but keeps the variables.</summary>
public sealed class TreeRunner : Component
{
    readonly TreeVariables m_variables = new();
    TreeTask? m_root;
    bool m_isDone;
    bool m_isStarted;

    public TreeAsset? Asset;
    public bool RestartWhenDone = true;
    public bool StartWhenEnabled = true;

    /// <summary>Game time since the last tick.</summary>
    public float Delta => Clock.Delta;

    public SharedVariable? Variable(string name)
    {
        Bind();
        return m_variables.Find(name);
    }

    public void Set<T>(string name, T value)
    {
        Bind();
        m_variables.Set(name, value);
    }

    /// <summary>Lets a tree run that does not start when enabled.</summary>
    public void Start()
    {
        m_isStarted = true;
        m_isDone = false;
    }

    /// <summary>Ends what runs. A live tree begins again at its root in the next frame.</summary>
    public void Stop() => m_root?.Stop();

    protected internal override void OnEnabled()
    {
        Bind();
        if (StartWhenEnabled) Start();
    }

    protected internal override void OnDisabled()
    {
        m_isStarted = false;
        m_root?.Drop();
    }

    protected internal override void OnFrame()
    {
        if (!m_isStarted || m_isDone) return;
        Bind();
        if (m_root is not null) m_isDone = m_root.Tick() != TaskResult.Running && !RestartWhenDone;
    }

    internal void BindFields(TreeTask task)
    {
        foreach (var field in task.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public))
            if (field.GetValue(task) is SharedVariable { Wanted: { } wanted })
                field.SetValue(task, (wanted.IsGlobal ? TreeVariables.Global : m_variables).Bind(wanted.Name, field.FieldType));
    }

    void Bind()
    {
        if (m_root is not null || Asset is null) return;
        m_root = Asset.Build();
        m_root.Bind(this);
    }
}
