namespace Quarnel;

public interface ISeasonEventProvider;

public sealed partial class SeasonEventMgr : ISeasonEventProvider
{
    public bool RedDot() => false;
}

public sealed partial class GameDialogSeasonEvent : Component
{
    public bool OnOpen(object? passby) => false;
}
