/*
 * Plays the flight of one light and remembers on which side it last landed. It registers with
 * LuckTreeMgr when created, under its LuckSpriteType, so that field must be set by then.
 */
namespace Quarnel;

/// <summary>One of the lights round the tree in the town.</summary>
public sealed class LuckTreeSpriteFlyItem : Component
{
    public delegate void OnSpriteFlyEnd(LuckSpriteType type, bool onCenter);

    const string k_flyIn = "FlyIn", k_flyOut = "FlyOut";

    public LuckSpriteType LuckSpriteType;
    public Animator? flyController;
    public OnSpriteFlyEnd? onSpriteFlyEnd;
    bool m_isOnShow;
    Quaternion baseRotation;

    public void Play(bool flyToCenter)
    {
        // Only a flight to the other side is triggered: after landing in the centre, Play(true)
        // does nothing and Play(false) sets FlyOut.
        if (flyToCenter != m_isOnShow) flyController.OrNone()?.SetTrigger(flyToCenter ? k_flyIn : k_flyOut);
    }

    public void HandleOnCenter() => Land(onCenter: true);

    public void HandleOnBack() => Land(onCenter: false);

    protected override void OnCreated()
    {
        LuckTreeMgr.Instance.RegistSpriteFlyItem(this);
        baseRotation = Node.LocalRotation;
    }

    protected override void OnDisabled()
    {
        // Undoes whatever turn the node has taken since its creation.
        if (!GameCore.IsQuiting) Node.LocalRotation = baseRotation;
    }

    void Land(bool onCenter)
    {
        if (onSpriteFlyEnd is null) return;
        m_isOnShow = onCenter;
        onSpriteFlyEnd(LuckSpriteType, onCenter);
    }
}
