namespace Quarnel;

/// <summary>A tile that can show any reward.</summary>
public interface IUIRewardItem
{
    void SetInfo(UIGameThingInfo? reward, bool showIndex, int index);

    /// <summary>Without a reward the tile stays as it is.</summary>
    void SetInfo(UIGameThingInfo? reward);
    void SetClickable(bool value);
    void SetPressable(bool value);
    void SetSpecial(bool value);
}

public interface IUISelectItem
{
    bool Selected { set; }
    string? Id { get; }
}

public interface IUIMutiSelectItem
{
    bool IsMutiSelected { get; }

    void ToggleSelect();
    void OpenMutiSelect();
    void CloseMutiSelect();
}
