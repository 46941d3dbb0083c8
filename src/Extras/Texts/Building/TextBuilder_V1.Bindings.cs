using Engine;

namespace OstrelExtra;

/// <remarks>Content files and clips write these members.</remarks>
public sealed partial class TextBuilder_V1
{
    public string? Piece0 { get => GetPiece(0); set => SetDynamicPiece(0, value); }
    public string? Piece1 { get => GetPiece(1); set => SetDynamicPiece(1, value); }
    public string? Piece2 { get => GetPiece(2); set => SetDynamicPiece(2, value); }
    public string? Piece3 { get => GetPiece(3); set => SetDynamicPiece(3, value); }
    public string? Piece4 { get => GetPiece(4); set => SetDynamicPiece(4, value); }
    public string? Piece5 { get => GetPiece(5); set => SetDynamicPiece(5, value); }
    public string? Piece6 { get => GetPiece(6); set => SetDynamicPiece(6, value); }
    public string? Piece7 { get => GetPiece(7); set => SetDynamicPiece(7, value); }
    public string? Piece8 { get => GetPiece(8); set => SetDynamicPiece(8, value); }
    public string? Piece9 { get => GetPiece(9); set => SetDynamicPiece(9, value); }
    public string? Piece10 { get => GetPiece(10); set => SetDynamicPiece(10, value); }

    public bool ShowPiece0 { get => GetPieceVisibility(0); set => SetPieceVisibility(0, value); }
    public bool ShowPiece1 { get => GetPieceVisibility(1); set => SetPieceVisibility(1, value); }
    public bool ShowPiece2 { get => GetPieceVisibility(2); set => SetPieceVisibility(2, value); }
    public bool ShowPiece3 { get => GetPieceVisibility(3); set => SetPieceVisibility(3, value); }
    public bool ShowPiece4 { get => GetPieceVisibility(4); set => SetPieceVisibility(4, value); }
    public bool ShowPiece5 { get => GetPieceVisibility(5); set => SetPieceVisibility(5, value); }
    public bool ShowPiece6 { get => GetPieceVisibility(6); set => SetPieceVisibility(6, value); }
    public bool ShowPiece7 { get => GetPieceVisibility(7); set => SetPieceVisibility(7, value); }
    public bool ShowPiece8 { get => GetPieceVisibility(8); set => SetPieceVisibility(8, value); }
    public bool ShowPiece9 { get => GetPieceVisibility(9); set => SetPieceVisibility(9, value); }
    public bool ShowPiece10 { get => GetPieceVisibility(10); set => SetPieceVisibility(10, value); }

    public Color? Color0 { get => GetPieceColor(0); set => SetPieceColor(0, value); }
    public Color? Color1 { get => GetPieceColor(1); set => SetPieceColor(1, value); }
    public Color? Color2 { get => GetPieceColor(2); set => SetPieceColor(2, value); }
    public Color? Color3 { get => GetPieceColor(3); set => SetPieceColor(3, value); }
    public Color? Color4 { get => GetPieceColor(4); set => SetPieceColor(4, value); }
    public Color? Color5 { get => GetPieceColor(5); set => SetPieceColor(5, value); }
    public Color? Color6 { get => GetPieceColor(6); set => SetPieceColor(6, value); }
    public Color? Color7 { get => GetPieceColor(7); set => SetPieceColor(7, value); }
    public Color? Color8 { get => GetPieceColor(8); set => SetPieceColor(8, value); }
    public Color? Color9 { get => GetPieceColor(9); set => SetPieceColor(9, value); }
    public Color? Color10 { get => GetPieceColor(10); set => SetPieceColor(10, value); }

    public bool UseOverriders { get => config.useOverriders; set => Change(ref config.useOverriders, value); }
    public bool SkipColors { get => config.skipColors; set => Change(ref config.skipColors, value); }
    public bool UseCountLimit { get => config.useCountLimit; set => Change(ref config.useCountLimit, value); }
    public int CountLimit { get => config.countLimit; set => Change(ref config.countLimit, value); }
    public bool UseOverrideColor { get => config.useOverrideColor; set => Change(ref config.useOverrideColor, value); }
    public Color OverrideColor { get => config.overrideColor; set => Change(ref config.overrideColor, value); }

    private void Change<T>(ref T setting, T value)
    {
        setting = value;
        InvokeTextChanged();
    }
}
