/*
 * Gives the ability windows members that can be called without effect. The methods have empty
 * bodies, so Setup and Fire start nothing here, and IsPlaying holds whatever was last assigned to
 * it.
 */
namespace Quarnel;

public sealed partial class UIAbilityWindow : Component
{
    /// <summary>
    /// Both accessors are empty: a handler added here is not kept, so nobody should wait for it to
    /// be called.
    /// </summary>
    public event Action? onAbilityFinished { add { } remove { } }
    public bool IsPlaying { get; set; }
    public void Setup(string model, string? awakeningType, string abilityName) { }
    public void FireAbility() { }
    public void Appear() { }
    public void Vanish() { }
}

public sealed partial class UISpellAbility : Component
{
    public Action? FxPlayFinishCallBack;
    public void Setup(string abilityName) { }
    public void Fire(float fov) { }
    public void Appear() { }
    public void Vanish() { }
}

public sealed partial class UIHeroAbilityInfoPopup
{
    public UIHeroAbilityInfo? curInfo;
    public void UpdateInfo(UIHeroAbilityInfo? info) { }
    public void SetAddXPGuideFx(bool isActive) { }
}
