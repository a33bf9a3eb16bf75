/*
 * Disables a button when it is clicked and enables it again after a delay. Begin runs on the click
 * and schedules End; when the setting turns cooldowns off or there is no button, the component
 * removes itself.
 */
namespace Quarnel;

/// <summary>Lets a button rest after each click, so that an impatient finger asks once.</summary>
public sealed class UIButtonCooldown : Component
{
    const float COOLDOWN_DEFAULT = 0.5f;

    sealed class Shared { public bool s_init, s_disabled; }

    public Button? target;
    public float cooldown;

    public static bool IsDisabled
    {
        get
        {
            var s = World.State<Shared>();
            // The setting is read once, and not before GameCore exists; until then the answer is
            // false.
            if (!s.s_init && GameCore.Instance != null) (s.s_init, s.s_disabled) = (true, GameCore.Configuration.GetBool("ButtonCooldownDisabled", false));
            return s.s_disabled;
        }
    }

    protected override void OnCreated()
    {
        target = target.OrNone() ?? Node.Get<Button>();
        if (IsDisabled || target is null) Node.Destroy(this);
        else target.OnClick.Add(Begin);
    }

    protected override void OnDisabled()
    {
        // Ends the rest at once, so that the button is not left disabled when the pending call is
        // dropped.
        if (!IsPending(nameof(End))) return;
        CancelCalls(nameof(End));
        End();
    }

    void Begin()
    {
        // A button that is already disabled is left alone, or End would enable it.
        if (!IsLive || target is not { Enabled: true }) return;
        target.Enabled = false;
        Call(nameof(End), cooldown > 0 ? cooldown : COOLDOWN_DEFAULT);
    }

    void End()
    {
        if (target != null) target.Enabled = true;
    }
}
