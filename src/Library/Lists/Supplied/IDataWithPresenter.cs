using KZRA.Core.MVC;

namespace KZRA.Supports.MVCxSpawner;

/// <summary>Data that knows which view shows it.</summary>
public interface IDataWithPresenter
{
    /// <summary>Null if nothing shows it.</summary>
    IPresenter? GetPresenter();
}
