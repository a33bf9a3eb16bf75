namespace Quarnel;

/// <summary>Holds a model's player and its table of movements until the model is set up.</summary>
public sealed class MeshAnimatorAdapter : Component
{
    public MeshAnimator? animator;
    public MeshAnimatorConfig? config;

    public MeshAnimatorController? Controller { get; private set; }

    public void CreateController()
    {
        if (config != null) Controller = config.CreateController(this);
    }

    protected override void OnFirstFrame() => Node.Destroy(this);
}
