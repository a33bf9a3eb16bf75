namespace Quarnel;

/// <summary>What can be done with a section of the map.</summary>
public sealed class ContextMenuMapSection : ContextMenuBase
{
    public enum Mode { Main, Modify }

    public Mode mode;

    public override void Refresh()
    {
        Clear();
        if (mode == Mode.Main) CreateMain();
        Reposition();
    }

    public void CreateMain() => AddItem("Ctx_Modify")?.Add<ButtonMapSectionModify>();
}

/// <summary>How a section is changed is not decided yet.</summary>
public sealed class ButtonMapSectionModify : Component;
