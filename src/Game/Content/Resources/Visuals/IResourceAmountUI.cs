using Engine;
using KZRA.Core.CallbackLists;
using KZRA.Supports.MVCxSpawner;

namespace GameFrameworkV1;

/// <summary>An amount as the player sees it.</summary>
public interface IResourceAmountUI : IDisposable, IDataWithPresenter
{
    /// <summary>Icons may come later than the amount.</summary>
    CallbackList<IResourceAmountUI> OnIconChanged { get; set; }

    /// <summary>Brings the icon into the text.</summary>
    Sheet? TMP_Icon { get; }

    Sprite? Sprite_Icon { get; }
    IString DisplayAmount { get; }
    IBool IsValidAmount { get; }
}
