namespace Quarnel;

/// <summary>What the pages of a unit and of an artifact share: stars and a level that rise with a flourish, and items to feed.</summary>
public abstract class UIGrowthPage : Component
{
    public StarRating? stars, starupAnim;
    public Label? labelLevel, labelLevelUpAnim;
    public Sprite? sprLevelBg, sprLevelUpAnim;
    public Slider? expProgressBar;
    public Button? btnStarUp, btnAddXp;
    public UIExpItemListView? expItemListView;

    /// <summary>Of what the page shows; null before it shows anything.</summary>
    protected abstract (int Star, int Level, Element Element)? Growth { get; }

    /// <summary>Lies where the items appear.</summary>
    protected abstract Node? UnderXpList { get; }

    protected bool IsXpListOpen => expItemListView is { Node.Active: true };

    public void PlayStarUpAnim(int newStar, int oldStar)
    {
        starupAnim.Show(true);
        starupAnim?.SetStars(newStar);
        stars?.SetStars(oldStar);
        Flourish(starupAnim?.Node);
    }

    public void PlayLevelUpAnim(int levelNew, int levelOld)
    {
        sprLevelUpAnim.Show(true);
        UIUtility.SetLevelBg(sprLevelUpAnim, Growth?.Element ?? Element.NULL);
        labelLevel.Write(levelOld.ToString());
        Flourish(sprLevelUpAnim?.Node);
        labelLevelUpAnim.Show(true);
        labelLevelUpAnim.Write(levelNew.ToString());
    }

    public void HideAnim()
    {
        if (Growth is { } growth)
        {
            stars?.SetStars(growth.Star);
            labelLevel.Write(growth.Level.ToString());
        }
        starupAnim.Show(false);
        sprLevelUpAnim.Show(false);
        labelLevelUpAnim.Show(false);
    }

    public void RefreshXPItems() => expItemListView?.RefreshXPItems();

    public void HideExpItemList()
    {
        expItemListView.Show(false);
        UnderXpList.Show(true);
    }

    /// <summary>The last level of a star that is not the last one.</summary>
    protected static bool AwaitsStar(int level, int lastLevel) => level >= lastLevel && level < HeroMgr.UnitMaxLevel;

    protected void ShowProgress(Label? label, int have, int need)
    {
        label.Write($"{UIUtility.NumFormat(have)}/{UIUtility.NumFormat(need)}");
        expProgressBar?.Value = need > 0 ? (float)have / need : 1;
    }

    /// <summary>The list goes with the button that closes it, but not from inside the use of one of its items.</summary>
    protected void OfferFeeding(bool isOffered)
    {
        btnAddXp.Show(isOffered);
        if (!isOffered && IsXpListOpen) Call(nameof(HideExpItemList));
    }

    protected void OpenXpList(string tag)
    {
        if (expItemListView == null) return;
        expItemListView.RefreshXPItems();
        expItemListView.m_inventoryInfoProvider = ItemsSnapshot.Instance;
        expItemListView.itemTypeTag = tag;
        expItemListView.ClearPool();
        if (expItemListView.GatherAndCreateAddXPItems())
        {
            expItemListView.Show(true);
            UnderXpList.Show(false);
        }
        else GameUI.Warn("ITEM/NO_XP_ELIXIRS");
        Node.GetUp<GameScreenHero>()?.HidePopInfo();
    }

    void Flourish(Node? part)
    {
        if (part?.GetAll<WidgetTween>() is not [var first, ..] tweens) return;
        foreach (var tween in tweens)
        {
            tween.Play();
            tween.Reset();
        }
        CancelCalls(nameof(HideAnim));
        Call(nameof(HideAnim), first.Duration);
    }
}
