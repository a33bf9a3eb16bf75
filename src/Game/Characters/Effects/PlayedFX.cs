namespace Quarnel;

/// <summary>
/// One play of an effect. An instance that has ended goes back to its pool and plays for somebody else,
/// so whoever keeps the bare instance may stop a stranger's effect. The default is an effect that is over.
/// </summary>
public readonly struct PlayedFX(IFXInstance? instance)
{
    readonly int m_id = instance?.Id ?? 0;

    public bool IsPlaying => Live.Exists(instance) && instance.Id == m_id && instance.Node.Active;

    /// <summary>Null once it is over.</summary>
    public Node? Node => IsPlaying ? instance!.Node : null;

    /// <summary>Nothing plays without a template.</summary>
    public static PlayedFX Under(Node? parent, Node? template, int layer) =>
        OnLayer(FXMgr.PlayFX(template, parent, default, default), layer);

    public static PlayedFX At(Vector3 position, Node? template, int layer, Quaternion rotation = default) =>
        OnLayer(FXMgr.PlayFX(template, position, rotation), layer);

    /// <summary>Lets it die down; one that cannot stops at once. A single burst plays to its own end.</summary>
    public void End()
    {
        if (Node?.Get<ParticleSystem>() is { Effect.Loops: false }) return;
        if (Node?.Get<FXAnimCtrl>() is { } controller) controller.EndFX();
        else Stop();
    }

    public void Stop() => FXMgr.StopFX(m_id);

    static PlayedFX OnLayer(IFXInstance? played, int layer)
    {
        played?.Node.SetLayer(layer);
        return new(played);
    }
}
