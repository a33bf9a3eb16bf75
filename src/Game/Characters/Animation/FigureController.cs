namespace Quarnel;

/// <summary>Chooses the clips of a figure without bones by parameters. A trigger is a flag that waits until a state uses it up.</summary>
public abstract class FigureController : Component
{
    public virtual string? State => null;

    public abstract float speed { get; set; }

    /// <summary>How much of the clip is over, where the player can tell.</summary>
    public abstract float PlayRatio { get; }

    public abstract void SetBool(string name, bool value);
    public abstract bool GetBool(string name);
    public abstract void SetFloat(string name, float value);
    public abstract float GetFloat(string name);

    public void SetTrigger(string name) => SetBool(name, true);

    public void ResetTrigger(string name) => SetBool(name, false);

    /// <summary>Uses a waiting trigger up.</summary>
    public bool CheckTrigger(string name)
    {
        if (!GetBool(name)) return false;
        ResetTrigger(name);
        return true;
    }

    public virtual void OnAnimationFinished() { }
}
