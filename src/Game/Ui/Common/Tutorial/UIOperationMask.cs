/*
 * Leaves a rectangular hole between four blocking sides and can point an arrow at it. SetPosition
 * moves the root, while SetSize moves the sides relative to it, so the two can be called in either
 * order. SetArrow shows one arrow at most, and none at the start.
 */
using ArrowType = Quarnel.UITutorialArrow.ArrowType;

namespace Quarnel;

/// <summary>Four sides that take every tap but those in the hole between them. Each reaches from its own place outwards beyond the screen.</summary>
public sealed class UIOperationMask : Component
{
    const float TEST_INTERVAL = 2;

    public Node? root, top, left, bottom, right;
    public Node? arrowUp, arrowDown, arrowLeft, arrowRight;
    public bool test;

    /// <summary>The hole's middle.</summary>
    public void SetPosition(Vector3 pos)
    {
        if (root != null) root.LocalPosition = pos with { Z = 0 };
    }

    /// <summary>
    /// The sides are moved, not resized. For a size of (200, 100) top and bottom go to y = 50 and
    /// -50, left and right to x = -100 and 100.
    /// </summary>
    public void SetSize(Vector2 size)
    {
        Move(top, 0, size.Y / 2);
        Move(left, -size.X / 2, 0);
        Move(bottom, 0, -size.Y / 2);
        Move(right, size.X / 2, 0);
    }

    public void SetArrow(ArrowType arrow)
    {
        arrowUp.Show(arrow == ArrowType.Up);
        arrowDown.Show(arrow == ArrowType.Down);
        arrowLeft.Show(arrow == ArrowType.Left);
        arrowRight.Show(arrow == ArrowType.Right);
    }

    protected override void OnCreated() => SetArrow(ArrowType.None);

    protected override void OnFirstFrame()
    {
        // With the flag set, the mask keeps jumping to random places, sizes and arrows, for trying
        // out a layout.
        if (test) Call(nameof(Test), TEST_INTERVAL);
    }

    void Test()
    {
        SetSize(new(Rand.Int(100, 200), Rand.Int(100, 200)));
        SetPosition(new(Rand.Int(-500, 500), Rand.Int(-300, 300), 0));
        SetArrow((ArrowType)Rand.Int(0, 5));
        // Each run asks for the next one, which keeps the test going.
        Call(nameof(Test), TEST_INTERVAL);
    }

    static void Move(Node? side, float x, float y)
    {
        if (side != null) side.LocalPosition = new(x, y, 0);
    }
}
