namespace Quarnel;

/// <summary>Chooses how much to give, in steps: by the bar, or by the buttons beside it.</summary>
sealed class GiftSlider(Slider bar, Button? less, Button? more)
{
    int m_step, m_most;
    bool m_isOpen;

    /// <summary>What is shown is what will be given.</summary>
    public int Amount => Math.Clamp((int)MathF.Round(bar.Value * LastStep) * m_step, 0, Math.Max(0, m_most));

    public bool CanGive => m_isOpen && Amount > 0;

    int LastStep => Math.Max(1, bar.NumberOfSteps - 1);

    public void Bind(Action changed)
    {
        bar.OnChange.Add(ShowButtons);
        bar.OnChange.Add(changed);
        less?.OnClick.Add(() => Move(-1));
        more?.OnClick.Add(() => Move(1));
    }

    /// <summary>Begins at nothing.</summary>
    /// <param name="isOpen">The player has enough for one step.</param>
    public void Reset(int step, int most, bool isOpen)
    {
        m_step = step;
        m_most = most;
        m_isOpen = isOpen;
        bar.NumberOfSteps = step > 0 && step < most ? most / step + 1 : 0;
        bar.Enabled = isOpen;
        bar.Value = 0;
        ShowButtons();
    }

    void ShowButtons()
    {
        less?.Enabled = m_isOpen && Amount > 0;
        more?.Enabled = m_isOpen && Amount < m_most && bar.Value < 1;
    }

    void Move(int steps) => bar.Value += (float)steps / LastStep;
}
