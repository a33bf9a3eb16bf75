/*
 * Turns a data asset of mesh movements into a ready player and a controller that steers it.
 * SetupAnimator gives the player its frame rate, table and default movement; CreateController,
 * overridden for each purpose, puts the matching controller on the adapter's node. CharacterDef
 * calls SetupAnimator first, because the controller starts the player as soon as it is
 * initialized.
 */
namespace Quarnel;

/// <summary>The movements of a model that changes its mesh, for one purpose.</summary>
public abstract class MeshAnimatorConfig : DataAsset
{
    public int fps = 30;
    public MeshAnimation? idle;

    /// <summary>The first is what the model begins with.</summary>
    protected abstract IEnumerable<MeshAnimation?> Animations { get; }

    public static void AddAnimation(OrderedDictionary<string, MeshAnimation> animations, MeshAnimation? animation)
    {
        // Empty slots are skipped. A later movement with a name already in the table replaces the
        // earlier one but keeps its position, so it can become the default.
        if (animation != null) animations[animation.Name] = animation;
    }

    public abstract MeshAnimatorController CreateController(MeshAnimatorAdapter adapter);

    public void SetupAnimator(MeshAnimator animator)
    {
        animator.FPS = fps;
        var animations = new OrderedDictionary<string, MeshAnimation>();
        foreach (var animation in Animations) AddAnimation(animations, animation);
        // The default is the first movement that is set: a city model without idle begins with
        // walk. If none is set, the player keeps the table and default it already had.
        if (animations.Count > 0) (animator.animations, animator.defaultAnimation) = ([.. animations.Values], animations.GetAt(0).Value);
    }

    protected static T AddController<T>(MeshAnimatorAdapter adapter) where T : MeshAnimatorController, new()
    {
        var controller = adapter.Node.Add<T>();
        controller.Initialize(adapter);
        return controller;
    }
}

public sealed class MeshAnimatorConfigCity : MeshAnimatorConfig
{
    public MeshAnimation? walk, train;

    protected override IEnumerable<MeshAnimation?> Animations => [idle, walk, train];

    public override MeshAnimatorController CreateController(MeshAnimatorAdapter adapter) => AddController<MeshAnimatorControllerCity>(adapter);
}

public sealed class MeshAnimatorConfigCombat : MeshAnimatorConfig
{
    public MeshAnimation? combatReady, ability, stun, throwAir, throwDown, down, standUpDown, toVictory, victory;
    public MeshAnimation?[] defaultAttacks = [], dies = [];
    /// <summary>The slowest first.</summary>
    public MeshAnimation?[] locomotions = [];

    protected override IEnumerable<MeshAnimation?> Animations =>
        [idle, combatReady, .. defaultAttacks, ability, .. locomotions, stun, throwAir, throwDown, down, standUpDown, .. dies, toVictory, victory];

    public override MeshAnimatorController CreateController(MeshAnimatorAdapter adapter) => AddController<MeshAnimatorControllerCombat>(adapter);
}
