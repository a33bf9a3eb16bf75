/*
 * Defines the parts that can stand for a thing, each with the nodes and the FillKind step that
 * only its kind needs. FillKind runs before the shared Fill, so a kind sets its stars, tints and
 * extra pictures here and leaves the usual icon, frame and count to Base. Kinds without a step of
 * their own, such as Chest, rely on Base alone.
 */
namespace Quarnel;

public sealed partial class UIItemGeneric
{
    /// <summary>For what nobody foresaw.</summary>
    public sealed class Default : Base
    {
        public Picture? iconTexture;

        internal override void FillKind(UIGameThingInfo info)
        {
            // The answer of SetTexture decides whether the picture shows.
            iconTexture.Show(UIUtility.SetTexture(iconTexture, info.icon));
        }
    }

    public sealed class Normal : Base
    {
        public Node? iconFlagMent;
        public Widget? bgFx;
        public StarRating? stars;

        internal override void FillKind(UIGameThingInfo info)
        {
            stars.OrNone()?.SetStars(info.heroStar);        // a rune or tactic that is still wrapped has some already
            // The same test as in Base.Fill, and the two must agree: exactly one of iconFlagMent
            // and iconItem shows. If they differed, both or neither would.
            var isMasked = info.isFragment && !info.isHideFrame;
            if (isMasked) PictureLater(iconFlagMent, info.icon);
            iconFlagMent.Show(isMasked);
            if (root == null) return;
            var colour = UIUtility.GetItemFragmentColor(info.colorRank);
            // This tint lasts because FillFrame returns early for fragments. For other things it
            // sets the frame's colour itself.
            if (isMasked && frameIcon.OrNone()?.Get<Sprite>() is { } frame)
            {
                UIUtility.SetSprite(frame, UIUtility.GetItemFragmentIcon(info.colorRank));
                frame.Color = colour;
            }
            bgFx.Show(info.bgFx && !info.isHideFrame);
            // The colour is set even while isHideFrame keeps the glow hidden.
            if (bgFx != null && info.bgFx) bgFx.Color = colour;
        }
    }

    public sealed class Stone : Base
    {
        public Node? iconUnitType;
        public StarRating? stars;

        internal override void FillKind(UIGameThingInfo info)
        {
            iconUnitType.Show(false);
            stars.OrNone()?.SetStars(info.heroStar);
        }
    }

    /// <summary>A unit with its stars.</summary>
    public class Unit : Base
    {
        public StarRating? stars;

        internal override void FillKind(UIGameThingInfo info)
        {
            // Spells and traps hide their stars. A barrier goes to the same Tower part but keeps
            // them.
            var hasStars = info.itemType is not (UIItemType.Spell or UIItemType.trap);
            stars.Show(hasStars);
            if (hasStars) stars.OrNone()?.SetStars(info.heroStar);
            // FillFrame runs after this on the same node, and may hide it or change its colour.
            if (frameIcon != null) UIUtility.SetHeroFrameImage(frameIcon, info.itemId, info.rarity);
        }
    }

    public sealed class Hero : Unit;

    public sealed class Troop : Unit;

    /// <summary>Spells, traps and barriers too.</summary>
    public sealed class Tower : Unit;

    public sealed class Rune : Base
    {
        public StarRating? stars;

        internal override void FillKind(UIGameThingInfo info)
        {
            // Without rune data the stars and the tint are left alone, while Fill still sets the
            // icon, frame and count.
            if (info.runeInfo is not { } rune) return;
            stars.OrNone()?.SetStars(rune.rating);
            // Tints the icon, not the frame, although the colour is the frame's. Fill changes the
            // icon's picture but not its colour, so the tint holds.
            TintPicture(rune.frameColor);
        }
    }

    public sealed class Tactics : Base
    {
        public StarRating? stars;

        internal override void FillKind(UIGameThingInfo info)
        {
            if (info.tacticInfo is not { } tactic) return;
            stars.OrNone()?.SetStars(tactic.rating);
            TintPicture(tactic.frameColor);
        }
    }

    public sealed class Chest : Base;

    public sealed class Spell : Base
    {
        public Node? texture, textureIcon;
    }

    public sealed class Shard : Base
    {
        public Node? textureIcon;

        internal override void FillKind(UIGameThingInfo info)
        {
            if (root == null) return;
            // The frame's picture goes into a node of its own, textureIcon, apart from the
            // frameIcon sprite that is tinted below.
            Picture(textureIcon, info.frameIcon);
            Picture(iconItem, info.icon);
            // Final for a fragment. For others FillFrame chooses again, and comes to this same
            // rank colour when no unit belongs to the thing.
            if (frameIcon.OrNone()?.Get<Sprite>() is { } frame) frame.Color = UIUtility.GetItemFragmentColor(info.colorRank);
        }
    }

    public sealed class Scroll : Base
    {
        public Node? textureFrame;

        internal override void FillKind(UIGameThingInfo info)
        {
            if (root == null) return;
            Picture(iconItem, info.icon);
            Picture(textureFrame, info.frameIcon);
        }
    }
}
