namespace Quarnel;

/// <summary>A machine on the field that goes on a step with each stage, and by itself when all is over.</summary>
public sealed class RealmProp : Component
{
    const string k_Advance = "Advance", k_Continuous = "Continuous", k_Reset = "Reset";

    Animator? myAnimator;

    protected override void OnCreated() => myAnimator = Node.GetDown<Animator>(inactiveToo: true);

    protected override void OnEnabled()
    {
        Reset();
        RealmPropMgr.Instance.AddRealmProp(this);
    }

    public void Reset()
    {
        ContinousProp(false);
        myAnimator.OrNone()?.SetTrigger(k_Reset);
    }

    public void AdvanceProp() => myAnimator.OrNone()?.SetTrigger(k_Advance);

    public void ContinousProp(bool isContinuous) => myAnimator.OrNone()?.Set(k_Continuous, isContinuous);
}
