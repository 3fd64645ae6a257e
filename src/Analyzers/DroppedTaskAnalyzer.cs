using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Analyzers
{
    /// <summary>
    /// Reports tasks that are neither awaited nor stored, because their exceptions would be lost. The compiler itself warns in async
    /// methods only.
    /// </summary>
    [DiagnosticAnalyzer(LanguageNames.CSharp)]
    public sealed class DroppedTaskAnalyzer : DiagnosticAnalyzer
    {
        static readonly DiagnosticDescriptor Dropped = OneThingAnalyzer.Rule(
            "TASK001",
            "Await this task, or call Forget() on it to leave it running: otherwise nobody sees its fault"
        );

        public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => ImmutableArray.Create(Dropped);

        public override void Initialize(AnalysisContext context)
        {
            context.EnableConcurrentExecution();
            context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
            // Also the body of a void method or lambda that is written as an expression.
            context.RegisterOperationAction(Check, OperationKind.ExpressionStatement);
        }

        static void Check(OperationAnalysisContext context)
        {
            var dropped = ((IExpressionStatementOperation)context.Operation).Operation;
            if (dropped is ISimpleAssignmentOperation assignment && assignment.Target is IDiscardOperation)
                dropped = assignment.Value;
            else if (dropped is IAssignmentOperation)
                return;
            // Forget itself is where a task may be left.
            if (!(dropped is IAwaitOperation) && IsTask(dropped.Type) && context.ContainingSymbol.Name != "Forget")
                context.ReportDiagnostic(Diagnostic.Create(Dropped, dropped.Syntax.GetLocation()));
        }

        static bool IsTask(ITypeSymbol? type)
        {
            for (; type != null; type = type.BaseType)
                if (
                    (type.Name == "Task" || type.Name == "ValueTask")
                    && type.ContainingNamespace?.ToDisplayString() == "System.Threading.Tasks"
                )
                    return true;
            return false;
        }
    }
}
