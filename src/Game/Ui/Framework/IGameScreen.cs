namespace Quarnel;

/// <summary>A screen's own part in being switched in and out. A transition that answered true must report its end to <see cref="GameUI"/> once.</summary>
public interface IGameScreen
{
    /// <summary>What the screen shows. It comes while the screen is still hidden.</summary>
    object? PassbyObject { set; }

    void OnVisibleWithoutTransition() { }
    bool BeginTransitionIn() => false;
    bool BeginTransitionOut() => false;

    /// <summary>What caused the switch.</summary>
    string Context { get; set; }
}

/// <summary>A screen that shows one kind of thing. Opened with another it stays as it was, and the log says who is to blame.</summary>
public interface IGameScreen<in T> : IGameScreen
{
    void OnOpen(T info);

    object? IGameScreen.PassbyObject
    {
        set
        {
            if (value is T info) OnOpen(info);
            else Log.Error($"Passby of screen \"{((Component)this).Node.Name}\" should be {typeof(T).Name}, not {value?.GetType().Name ?? "none"}");
        }
    }
}

/// <summary>A screen that can prepare itself before it is shown.</summary>
public interface IGameScreenPreloadable
{
    void IGSP_Preload(object? passbyObj);
}
