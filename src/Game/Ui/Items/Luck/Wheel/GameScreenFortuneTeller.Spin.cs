/*
 * Plays a draw on the cards from the first light to the prize. PlayerStartLoot gathers the cards
 * and starts the light after a delay; OnLooRspResult stores the drawn card; PlayLootAnimation
 * repeats until m_drawn is set, then aims at it, and timed calls lead through SpringAnimation and
 * FocusAnimation to ShowPrize. m_isDrawing marks a draw under way, and StopSpin cancels the tween
 * and the pending calls.
 */
namespace Quarnel;

// The light runs round the cards that are still in play. It starts before the realm has answered, and is aimed when it has.
public sealed partial class GameScreenFortuneTeller
{
    const string SPIN = "Spin";
    const float SPRING_PAUSE = 0.3f, FOCUS_PAUSE = 0.5f, FOCUS_SECONDS = 0.6f;

    public Ease animationType = Ease.QuadInOut;
    public int animationLootcircle = 3;
    public float delayTimeBeforeLoot = 0.43f, NormalLootAnimationTime = 5, LimitLootAnimationTime = 0.5f, AddLootAnimationTime = 1;
    List<UIFortuneTellerLootItem> m_inPlay = [];
    UIFortuneTellerLootItem? m_drawn;
    int m_animationIndex;
    double m_lootAnimationTime;
    bool m_isDrawing;

    void PlayerStartLoot()
    {
        if (CurrentState == State.LootPreparing) BecomeReady();
        PlayBtnLootAlpha(1, 0, active: false);
        m_inPlay = [.. rootList.Where(static card => !card.isWon)];
        m_drawn = null;
        m_isDrawing = true;
        isInPlay = true;
        Call(nameof(StartLoot), delayTimeBeforeLoot);
    }

    void StartLoot()
    {
        CurrentState = State.Looting;
        remainTimeValue.Show(false);
        m_animationIndex = 0;
        m_lootAnimationTime = Clock.Now;
        if (m_inPlay.Count > 1) SoundMgr.PlayUISound("fortune_teller_spin_around");
        PlayLootAnimation();
    }

    void OnLooRspResult(int resultIndex)
    {
        // This has to come before m_drawn is set, as PlayerStartLoot clears it.
        if (!m_isDrawing) PlayerStartLoot();        // a draw that was given up has come through after all
        // An index outside rootList gives null and fails like a card already won. An answer that
        // comes before StartLoot is merely stored, and is picked up there.
        m_drawn = rootList.ElementAtOrDefault(resultIndex);
        if (m_drawn is null || !m_inPlay.Contains(m_drawn))
        {
            Log.Error($"Result Index is markselected!! {resultIndex}");
            GameUI.Message(UIUtility.GetLocal("ERROR/FORTUNE_TELLER_LOOT_FAIL"), GameUI.MessageType.Error);
            AbandonDraw();
        }
        else if (CurrentState == State.Looting) PlayLootAnimation();
    }

    void PlayLootAnimation()
    {
        Tween.Stop(Node, SPIN);
        if (m_inPlay.Count <= 1)
        {
            if (m_drawn is not null) SpringAnimation();
            return;
        }
        var seconds = NormalLootAnimationTime;
        var end = animationLootcircle * rootList.Length - 1;
        if (m_drawn is not null)
        {
            seconds -= (float)(Clock.Now - m_lootAnimationTime);
            // Time counts from StartLoot: an answer after 2 seconds leaves 3 of the 5, one after
            // 4.7 leaves 0.3, which is under 0.5 and becomes 1.
            if (seconds < LimitLootAnimationTime) seconds = AddLootAnimationTime;
            // The integer division keeps to whole rounds of the cards in play. With 8 cards, 3
            // circles and 5 in play, 24 / 5 * 5 is 20; a drawn index of 2 gives 22, the tween ends
            // at 21, and 21 % 5 is 1, the card before.
            end = m_inPlay.IndexOf(m_drawn) + animationLootcircle * rootList.Length / m_inPlay.Count * m_inPlay.Count;
        }
        // It stops one card short, and then springs over.
        Tween.Value(Node, m_animationIndex, end - 1, seconds, updateFloat).Eased(animationType).Named(SPIN).Then(onAnimationComplete);
    }

    void updateFloat(float value)
    {
        m_animationIndex = (int)(value + 0.5f) % m_inPlay.Count;
        Highlight(Array.IndexOf(rootList, m_inPlay[m_animationIndex]));
    }

    void onAnimationComplete()
    {
        if (m_drawn is null) PlayLootAnimation();
        else Call(nameof(SpringAnimation), SPRING_PAUSE);
    }

    void SpringAnimation()
    {
        Highlight(Array.IndexOf(rootList, m_drawn));
        Call(nameof(FocusAnimation), FOCUS_PAUSE);
    }

    void FocusAnimation()
    {
        foreach (var card in m_inPlay)
        {
            // SpringAnimation has left the drawn card as the selected one, so it moves and the
            // rest fade.
            if (card.selected) card.PlayPos(true);
            else card.PlayAlpha(true);
        }
        Call(nameof(ShowPrize), FOCUS_SECONDS);
    }

    void Highlight(int index)
    {
        for (var i = 0; i < rootList.Length; i++) rootList[i].SetSelect(i == index);
    }

    void StopSpin()
    {
        m_isDrawing = false;
        Tween.Stop(Node, SPIN);
        CancelCalls(nameof(StartLoot));
        CancelCalls(nameof(SpringAnimation));
        CancelCalls(nameof(FocusAnimation));
        CancelCalls(nameof(ShowPrize));
    }

    void AbandonDraw()
    {
        if (!m_isDrawing) return;
        StopSpin();
        // No card has index -1, so this unlights them all. StopSpin comes first, or a pending call
        // could light one again.
        Highlight(-1);
        SetContent();
        BecomeReady();
    }
}
