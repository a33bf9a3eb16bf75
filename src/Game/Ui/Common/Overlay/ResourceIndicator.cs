namespace Quarnel;

/// <summary>One resource with its icon.</summary>
public sealed class ResourceIndicator : DataIndicator
{
    public ResourceType resource;

    public void UpdateResource(bool force)
    {
        if (force || PlayerMgr.GetLocalPlayer() is not null) UpdateData(force);
    }

    protected override int GetData() => PlayerMgr.GetLocalPlayer()?.GetResource(resource) ?? -1;

    protected override string GetString() => CurrentVal < 0 ? "N/A" : UIReportLabelControl.NumFormat(CurrentVal);

    protected override void OnFirstFrame()
    {
        if (Node.Child("Icon")?.Get<Sprite>() is { } icon) icon.SpriteName = UIUtility.GetResourceTypeIcon(resource);
        UpdateResource(force: true);
    }

    protected override void OnFrame() => UpdateResource(force: false);
}
