using System.Text;
using App;
using Server;

const int WrongUsage = 2;

// A console's own encoding may have no Japanese letters.
Console.OutputEncoding = Encoding.UTF8;

Options options;
try
{
    options = Options.Read(args);
}
catch (FormatException mistake)
{
    Console.Error.WriteLine($"{mistake.Message} The options are:{Environment.NewLine}{Options.Help}");
    return WrongUsage;
}
if (options.WantsHelp)
{
    Console.WriteLine($"Starts {GameProgram.Name}. The options are:{Environment.NewLine}{Options.Help}");
    return 0;
}
return options.IsServer ? await ServerProgram.Main(args) : GameProgram.Run(options);
