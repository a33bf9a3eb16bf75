/*
 * Turns a button's click into one step of a slider, which is looked for above it in the tree if
 * none is set.
 */
namespace Quarnel;

/// <summary>Moves a slider one step up or down.</summary>
public sealed class ButtonSliderChange : Component
{
    const int DEFAULT_NUMBER_OF_STEPS = 9;

    public Slider? slider;
    public bool increment = true;
    public Button? button;

    public int numberOfSteps => slider.OrNone() is { NumberOfSteps: >= 2 and var steps } ? steps : DEFAULT_NUMBER_OF_STEPS;

    protected override void OnCreated()
    {
        slider = slider.OrNone() ?? Node.GetUp<Slider>(inactiveToo: true);
        button = button.OrNone() ?? Node.Get<Button>();
        button?.OnClick.Add(OnButtonClick);
        if (slider is null) Node.Destroy(this);
    }

    protected override void OnDestroyed() => button.OrNone()?.OnClick.Remove(OnButtonClick);

    void OnButtonClick()
    {
        if (slider == null) return;
        // Steps are counted from 0: with 4 steps last is 3, and a value of 2/3 is step 2, so one
        // up gives 3 / 3 = 1. Having at least two steps keeps the divisor above 0.
        var last = numberOfSteps - 1;
        var step = (int)(slider.Value * last + 0.001f) + (increment ? 1 : -1);      // thirds and ninths are never exact
        slider.Value = (float)Math.Clamp(step, 0, last) / last;
    }
}
