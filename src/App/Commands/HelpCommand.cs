/*
 * Prints the usage text and answers 0, whatever the options hold. The text is written by hand and
 * nothing here draws on the commands, so a changed word, option or default must be changed here
 * too, such as the 1.5 seconds that GalleryCommand sets for its pictures.
 */
namespace Quarnel.Cli;

sealed class HelpCommand : ICommand
{
    public int Run(Options options)
    {
        // The closing quotes set the margin: their indentation is cut from each line, and a line
        // of text that begins left of them does not compile.
        Console.WriteLine("""
            quarnel                        plays
            quarnel --realm ADDRESS        plays in a running realm; each data folder is a player of its own
            quarnel --headless             runs the game without a window
            quarnel --drive FILE           plays the steps in FILE in the window, as a player's hand would
              --intro                      a new player is told the story and taught there too
            quarnel gallery NAME OUT.png   draws a screen or dialog with sample data; a shape such as 4:3 may follow
            quarnel gallery --all DIR      draws all of them there, and contact sheets
              --lang CODE                  in another language
              --at SECONDS                 at another moment than after 1.5 seconds
            quarnel figure RIG [OUT.png]   shows a figure in its movements and looks, or with "cast" every figure
            quarnel content                builds models, pictures, sounds and tables
            quarnel realm [PORT]           runs the realm alone
            quarnel realm recover PLAYER   prints a code for a player who has lost his town
              --scene NAME                 begins with that scene, for developers
              --commands                   developers may change their towns; the game shows their menu
              --data DIR                   keeps settings, cache and realm state there
            """);
        return 0;
    }
}
