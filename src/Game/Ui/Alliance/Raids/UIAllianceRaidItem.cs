/*
 * Shows one chapter in the list and passes taps on it up to the UIAllianceRaidView above it.
 * SetContent keeps the chapter's id and lock status, and the click handlers read them later to
 * choose which request the view sends.
 */
namespace Quarnel;

/// <summary>A chapter in the house's list.</summary>
public sealed class UIAllianceRaidItem : Component
{
    const int TO_BE_OPENED = 0, OPEN = 1;

    public Node? bossIcon;
    public Label? chapterInfo;
    public Slider? progressBar;
    public Label? progressValue;
    public Button? btnUnlock, btnTarget, btnGrey;
    public Node? inProgressTran, conditionLock;
    public Vector4 fillUnlockColor = new(0, 0, 1, 1), fillInprogressColor = UIUtility.GREEN;
    public int lockStatus;
    public string chapterId = "";

    public bool SetContent(UIAllianceRaidItemInfo? itemInfo)
    {
        if (itemInfo is null) return false;
        chapterId = itemInfo.chapterId;
        lockStatus = itemInfo.lockStatus;
        // A chapter waits only while its available time is set and still ahead; a time of 0 means
        // no wait.
        var isWaiting = itemInfo.availableTime > 0 && QUtility.SecondsUntil(itemInfo.availableTime) > 0;
        UIUtility.SetImage(bossIcon, itemInfo.chapterIcon, "missing_texture");
        chapterInfo.Write(UIUtility.GetLocal(itemInfo.chapterName));
        // The unlock button needs all three: status 0, no unmet condition and no wait. An open
        // chapter never shows it.
        btnUnlock.Show(lockStatus == TO_BE_OPENED && !itemInfo.conditionLock && !isWaiting);
        btnGrey.Show(isWaiting);
        conditionLock.Show(itemInfo.conditionLock);
        inProgressTran.Show(lockStatus == OPEN);
        progressBar?.Filling?.Color = lockStatus == OPEN ? fillInprogressColor : fillUnlockColor;
        progressBar?.Value = itemInfo.progressValue;
        progressValue.Write($"{itemInfo.progressValue * 100:f1}%");
        return true;
    }

    protected override void OnCreated()
    {
        btnUnlock?.OnClick.Add(AskToGive);
        btnGrey?.OnClick.Add(AskToGive);
        btnTarget?.OnClick.Add(HandleTargetClick);
    }

    /// <summary>
    /// The view remembers that the gift dialog is wanted before it asks for the chapter.
    /// HandleTargetClick asks without that, so the panel opens with no dialog.
    /// </summary>
    void AskToGive() => Tell(static (host, id) => host.HandleAllianceRaidUnlockDonate(id));

    void HandleTargetClick()
    {
        if (lockStatus == OPEN) Tell(static (host, id) => host.HandleAllianceRaidView(id));
        else if (lockStatus == TO_BE_OPENED) Tell(static (host, id) => host.HandleAllianceRaidUnlock(id));
    }

    /// <summary>
    /// Does nothing if the row has no chapter id or no raid view above it.
    /// </summary>
    void Tell(Action<UIAllianceRaidView, string> what)
    {
        if (chapterId != "" && Node.GetUp<UIAllianceRaidView>() is { } view) what(view, chapterId);
    }
}
