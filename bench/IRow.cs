namespace Bench;

/// <summary>One line of the table of speed. It says what it measures, and most measure it in a few seconds.</summary>
interface IRow
{
    string Subject { get; }

    string Aim { get; }

    Task<Finding> Measure();
}
