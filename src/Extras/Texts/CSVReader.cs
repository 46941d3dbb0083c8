using System.Text;

namespace KZRA.Core;

/// <summary>Reads tables whose cells have commas between them. Quoted cells may hold commas, line breaks and doubled quotes.</summary>
public static class CSVReader
{
    /// <summary>A row for each line, also for empty ones; no cells are left out.</summary>
    public static List<List<string>> ParseCSV(string text)
    {
        List<List<string>> rows = [[]];
        StringBuilder cell = new();
        bool isQuoted = false;
        for (int i = 0; i < text.Length; i++)
        {
            char letter = text[i], next = i + 1 < text.Length ? text[i + 1] : '\0';
            if (letter == '"')
            {
                if (isQuoted && next == '"') cell.Append(text[++i]);
                else isQuoted = !isQuoted;
            }
            else if (isQuoted || letter is not (',' or '\r' or '\n'))
            {
                cell.Append(letter);
            }
            else
            {
                EndCell();
                if (letter == ',') continue;
                rows.Add([]);
                if (letter == '\r' && next == '\n') i++;
            }
        }
        EndCell();
        return rows;

        void EndCell()
        {
            rows[^1].Add(cell.ToString());
            cell.Clear();
        }
    }

    /// <summary>Makes a grid as wide as the longest row; what others lack is null.</summary>
    public static string?[,] ListToGrid(IReadOnlyList<IReadOnlyList<string>> rows)
    {
        string?[,] grid = new string?[rows.Count, rows.Select(static row => row.Count).DefaultIfEmpty().Max()];
        for (int row = 0; row < rows.Count; row++)
            for (int column = 0; column < rows[row].Count; column++) grid[row, column] = rows[row][column];
        return grid;
    }
}
