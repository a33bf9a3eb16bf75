/*
 * Turns the events of an army into sounds. Each concrete class is put on a node by its static
 * Initialize, finds the army's IArmySoundEvents on the first frame and subscribes through Listen;
 * Leave takes the same handlers off when the component is destroyed. Handlers either build a name
 * from army type, event and size, or pass on a name that came with the event. The playing itself
 * is left to SoundObject.
 */
namespace Quarnel;

/// <summary>Listens to the army on its node and gives it a voice.</summary>
public abstract class ArmySoundObject : SoundObject
{
    /// <summary>
    /// Set it before the first frame or leave it alone. Listen runs once, on the value of that
    /// moment, while Leave uses whatever is here at the end; a later change would leave the
    /// handlers on the first army.
    /// </summary>
    public IArmySoundEvents? armySounds;

    protected static void Initialize<T>(Node? obj) where T : ArmySoundObject, new()
    {
        // A null node is passed over. A second call finds the component and adds none, since two
        // of them would sound each event twice.
        if (obj != null && obj!.Get<T>() is null) obj.Add<T>();
    }

    /// <summary>
    /// Both must name the same handlers. One that Leave forgets would still be called by the army
    /// after this component is gone.
    /// </summary>
    protected abstract void Listen(IArmySoundEvents to);
    protected abstract void Leave(IArmySoundEvents from);

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        // An army that was assigned beforehand wins over the one on the node. If there is neither,
        // the object stays silent.
        armySounds ??= Node.Get<IArmySoundEvents>();
        if (armySounds is not null) Listen(armySounds);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // This also runs when the first frame never came. Taking off a handler that was not added
        // does nothing, so that case needs no flag.
        if (armySounds is not null) Leave(armySounds);
    }

    /// <summary>"fx_unit_infantry_cheer".</summary>
    protected string NameOf(string eventType) => $"fx_{armySounds?.ArmySoundType.ToString().ToLowerInvariant()}_{eventType}";
    /// <summary>
    /// With the size "big" the name above becomes "fx_unit_infantry_cheer_big".
    /// </summary>
    protected string NameOf(string eventType, string sizeName) => $"{NameOf(eventType)}_{sizeName}";

    /// <summary>
    /// The event brings the whole name, so NameOf is not applied and no "fx_" is put before it.
    /// </summary>
    protected void PlayOne(string variationType) => PlayRandom(variationType, loop: false);
}

/// <summary>An army's cheers, hits and stuns.</summary>
public sealed class CombatArmySoundObject : ArmySoundObject
{
    protected override string sourceType => "Army";

    /// <summary>
    /// Read again for each sound, so a new size name counts from the next sound on.
    /// </summary>
    string Size => armySounds?.ArmySoundSizeName ?? "";

    public static void Initialize(Node? obj) => Initialize<CombatArmySoundObject>(obj);

    public void PlaySoundTag(string eventType, bool loop) => Play(NameOf(eventType), loop);
    public void PlaySoundTagRandom(string eventType, bool loop) => PlayRandom(NameOf(eventType), loop);
    public void PlaySoundTagSizeBased(string eventType, bool loop) => Play(NameOf(eventType, Size), loop);
    public void PlaySoundTagRandomSizeBased(string eventType, bool loop) => PlaySoundTagRandomSizeBased(eventType, Size, loop);
    public void PlaySoundTagRandomSizeBased(string eventType, string sizeName, bool loop) => PlayRandom(NameOf(eventType, sizeName), loop);

    protected override void Listen(IArmySoundEvents to)
    {
        to.onVictory += Cheer;
        to.onGetHit += GetHit;
        to.onArmySound += PlayOne;
        to.onArmyTypeSoundTag += PlayTag;
        to.onStunBegin += BeginStun;
        // The stun sound loops, and without this line nothing here would end it with the stun.
        to.onStunEnd += Stop;
        to.onKnockDown += KnockDown;
    }

    /// <summary>
    /// Mirrors Listen line by line; an event added there has to be taken off here too.
    /// </summary>
    protected override void Leave(IArmySoundEvents from)
    {
        from.onVictory -= Cheer;
        from.onGetHit -= GetHit;
        from.onArmySound -= PlayOne;
        from.onArmyTypeSoundTag -= PlayTag;
        from.onStunBegin -= BeginStun;
        from.onStunEnd -= Stop;
        from.onKnockDown -= KnockDown;
    }

    void Cheer() => PlaySoundTagRandomSizeBased("cheer", loop: false);
    void GetHit() => PlaySoundTagRandom("get_hit", loop: false);
    void PlayTag(string tag) => PlaySoundTagRandom(tag, loop: false);
    void BeginStun() => PlaySoundTagSizeBased("stun", loop: true);
    void KnockDown() => PlaySoundTagSizeBased("knockdown", loop: false);
}

/// <summary>The cries of those who fall or fly.</summary>
public sealed class CombatArmyEmoteSoundObject : ArmySoundObject
{
    protected override string sourceType => "ArmyEmote";

    public static void Initialize(Node? obj) => Initialize<CombatArmyEmoteSoundObject>(obj);

    public void PlaySoundRandomSizeBased(string eventType, string sizeName, bool loop) => PlayRandom(NameOf(eventType, sizeName), loop);

    protected override void Listen(IArmySoundEvents to)
    {
        to.onDeath += Die;
        to.onThrowBegin += BeThrown;
    }

    protected override void Leave(IArmySoundEvents from)
    {
        from.onDeath -= Die;
        from.onThrowBegin -= BeThrown;
    }

    /// <summary>
    /// The size comes with the event and not from the army, so the cry fits the one who falls.
    /// </summary>
    void Die(string sizeName) => PlaySoundRandomSizeBased("die", sizeName, loop: false);
    void BeThrown(string sizeName) => PlaySoundRandomSizeBased("thrown", sizeName, loop: false);
}

/// <summary>The sounds of a commander's magic.</summary>
public sealed class CombatArmyCommanderSoundObject : ArmySoundObject
{
    protected override string sourceType => "Magic";

    public static void Initialize(Node? obj) => Initialize<CombatArmyCommanderSoundObject>(obj);

    protected override void Listen(IArmySoundEvents to) => to.onMagicSound += PlayOne;
    protected override void Leave(IArmySoundEvents from) => from.onMagicSound -= PlayOne;
}

/// <summary>Footsteps and the like.</summary>
public sealed class MovementSoundObject : ArmySoundObject
{
    protected override string sourceType => "Movement";

    public static void Initialize(Node? obj) => Initialize<MovementSoundObject>(obj);

    protected override void Listen(IArmySoundEvents to) => to.onMovementSound += PlayOne;
    protected override void Leave(IArmySoundEvents from) => from.onMovementSound -= PlayOne;
}
